export const showPath = (path: string): void =>
  window.history.replaceState(window.history.state, '', path);

export function coverTitle(title: string): () => void {
  let covered = document.title;
  const cover = () => {
    if (document.title === title) return;
    covered = document.title;
    document.title = title;
  };
  cover();
  // The screens go on naming what they show.
  const naming = new MutationObserver(cover);
  naming.observe(document.head, { childList: true, subtree: true });
  return () => {
    naming.disconnect();
    document.title = covered;
  };
}
