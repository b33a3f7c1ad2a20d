import type { IndexedStore } from './indexedStore';

/**
 * The key under a name of the page's indexed database, made on first use. The page can use it but never
 * read it: it is made non-extractable and kept as an object. Browser builds only.
 */
export async function pageKey(store: IndexedStore, name: string): Promise<CryptoKey> {
  const held = await store.get(name);
  if (held) return held as CryptoKey;
  const made = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
    'encrypt',
    'decrypt',
  ]);
  // Another tab may have been quicker; then its key holds.
  return (await store.putIfAbsent(name, made)) as CryptoKey;
}
