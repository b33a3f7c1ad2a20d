/** Written into the page by the build; a development server has no such script. */
const address = document.querySelector<HTMLMetaElement>('meta[name="shared-code"]')?.content;

/** Long enough for the first page to have asked for its data. */
const AFTER_START = 1500;

// What the bundler loads a part of the application with. It asks again after a failure, not otherwise.
declare const __loadBundleAsync: (address: string) => Promise<void>;

/** What several desks share, which the first page does without. */
export const sharedCode = async (): Promise<void> => {
  if (address) await __loadBundleAsync(address);
};

const loadAhead = () => {
  // Whoever opens a desk tries again, and hears of it.
  sharedCode().catch(() => {});
};

if (location.pathname === '/') {
  // The home stands idle by then, and the first desk opens as fast as later ones.
  window.addEventListener('load', () =>
    setTimeout(() => (window.requestIdleCallback ?? setTimeout)(loadAhead), AFTER_START),
  );
} else {
  loadAhead();
}
