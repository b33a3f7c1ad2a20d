const KEY = 'vemora.handOffFrom';

/** Remembers, for this tab only, the page that a person leaves for a hand-off. */
export function rememberHandOffOrigin(): void {
  try {
    window.sessionStorage.setItem(KEY, window.location.pathname + window.location.search);
  } catch {
    // Without it the person comes back to the start page.
  }
}

export function takeHandOffOrigin(): string {
  try {
    const path = window.sessionStorage.getItem(KEY);
    window.sessionStorage.removeItem(KEY);
    return path?.startsWith('/') && !path.startsWith('//') ? path : '/';
  } catch {
    return '/';
  }
}
