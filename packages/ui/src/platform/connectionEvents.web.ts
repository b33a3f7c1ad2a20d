/** The browser's own opinion of the connection. */
export const deviceSaysOnline = (): boolean | undefined =>
  typeof navigator === 'undefined' ? undefined : navigator.onLine;

export function onConnectionEvent(listener: (online: boolean) => void): void {
  window.addEventListener('online', () => listener(true));
  window.addEventListener('offline', () => listener(false));
}
