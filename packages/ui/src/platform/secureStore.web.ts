import { openIndexedStore } from './indexedStore';
import { pageKey } from './pageKey';
import type { SecureStore } from './secureStore';

export type { SecureAccess, SecureStore } from './secureStore';

interface SealedEntry {
  iv: Uint8Array<ArrayBuffer>;
  sealed: ArrayBuffer;
}

const KEY_ENTRY = 'key';
const entryName = (key: string) => `entry:${key}`;
const store = openIndexedStore('vemora-secure-store', 'entries');
const sealingKey = () => pageKey(store, KEY_ENTRY);

const boundTo = (key: string, iv: Uint8Array<ArrayBuffer>) => ({
  name: 'AES-GCM',
  iv,
  additionalData: new TextEncoder().encode(key),
});

/** Browsers have no secure store, so values lie sealed in the page's indexed database. */
export const secureStore: SecureStore = {
  async get(key) {
    const entry = (await store.get(entryName(key))) as SealedEntry | undefined;
    if (!entry) return null;
    const opened = await crypto.subtle.decrypt(
      boundTo(key, entry.iv),
      await sealingKey(),
      entry.sealed,
    );
    return new TextDecoder().decode(opened);
  },
  async set(key, value) {
    const iv = crypto.getRandomValues(new Uint8Array(12));
    const sealed = await crypto.subtle.encrypt(
      boundTo(key, iv),
      await sealingKey(),
      new TextEncoder().encode(value),
    );
    await store.put(entryName(key), { iv, sealed } satisfies SealedEntry);
  },
  remove: (key) => store.remove(entryName(key)),
};
