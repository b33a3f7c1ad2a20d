export const showPath = (path: string): void =>
  window.history.replaceState(window.history.state, '', path);
