import type { KeyValueStore } from '../platform/keyValueStore';

const STORAGE_KEY = 'vemora.serverAddress';

type AddressStore = Pick<KeyValueStore, 'getItem' | 'setItem'>;

interface Configured {
  storage: AddressStore;
  /** Sends every later request there. */
  apply: (address: string) => void;
  current: string;
}

let configured: Configured | undefined;

/**
 * Takes the address in use, and replaces it by the one saved on this device, if there is one.
 * Nobody needs to wait for it.
 */
export async function configureServerAddress(
  storage: AddressStore,
  apply: (address: string) => void,
  current: string,
): Promise<void> {
  const mine: Configured = { storage, apply, current };
  configured = mine;
  const saved = await storage.getItem(STORAGE_KEY).catch(() => null);
  // An address that was chosen during the read is newer than the saved one.
  if (!saved || configured !== mine || mine.current !== current) return;
  mine.current = saved;
  apply(saved);
}

export const currentServerAddress = (): string | undefined => configured?.current;

/** An address that requests can be appended to; empty when the text names no host. */
export function normaliseServerAddress(text: string): string {
  const address = text.trim().replace(/[\s/]+$/, '');
  if (address === '' || /^https?:$/i.test(address)) return '';
  return /^https?:\/\//i.test(address) ? address : `http://${address}`;
}

/** Uses an address at once and from now on; gives it as it is used. */
export async function saveServerAddress(text: string): Promise<string> {
  if (!configured) throw new Error('configureServerAddress was not called');
  const address = normaliseServerAddress(text);
  if (!address) throw new Error('Enter an address');
  configured.current = address;
  configured.apply(address);
  await configured.storage.setItem(STORAGE_KEY, address);
  return address;
}
