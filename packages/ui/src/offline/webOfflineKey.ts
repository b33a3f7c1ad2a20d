import { openIndexedStore } from '../platform/indexedStore';

export type OfflineKeySource = () => Promise<CryptoKey>;

const ENTRY = 'offline_v1';

/** The key with which a browser seals its stored data; the page can use it but never read it. */
export function createWebOfflineKey(databaseName: string): OfflineKeySource | undefined {
  if (typeof indexedDB === 'undefined') return undefined;
  const store = openIndexedStore(databaseName, 'keys');
  return async () => {
    const held = await store.get(ENTRY);
    if (held) return held as CryptoKey;
    const made = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
      'encrypt',
      'decrypt',
    ]);
    // Another tab may have been quicker; then its key holds.
    return (await store.putIfAbsent(ENTRY, made)) as CryptoKey;
  };
}
