import { rememberHandOffOrigin } from './handOffOrigin';
import { mayOpenAddress } from './openAddress';

/**
 * In a browser the page itself goes there, and its return starts the application afresh. Until the
 * page has left the hand-off counts as running; it ends only if the person comes back by "Back".
 */
export async function handOffToBrowser(address: string): Promise<void> {
  if (!mayOpenAddress(address)) throw new Error('This link cannot be opened.');
  rememberHandOffOrigin();
  const shownAgain = new Promise<void>((resolve) => {
    window.addEventListener('pageshow', () => resolve(), { once: true });
  });
  window.location.assign(address.trim());
  await shownAgain;
}

/** The deep link's path, on the host that this page came from. */
export const returnAddress = (deepLink: string): string =>
  deepLink.replace(/^.+:\//, window.location.origin);
