import { rememberHandOffOrigin } from './handOffOrigin';
import { mayOpenAddress } from './openAddress';

/** In a browser the page itself goes there: its return starts the application afresh. */
export async function handOffToBrowser(address: string): Promise<void> {
  if (!mayOpenAddress(address)) throw new Error('This link cannot be opened.');
  rememberHandOffOrigin();
  window.location.assign(address.trim());
}

export const returnAddress = (_scheme: string, path: string): string =>
  `${window.location.origin}/${path}`;
