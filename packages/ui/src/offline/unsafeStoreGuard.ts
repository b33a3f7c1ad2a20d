/*
 * Wraps a store so that keys with the account prefix read as missing and can't be written, while
 * removing and listing still reach the store.
 */
import type { KeyValueStore } from '../platform/keyValueStore';

export const NEEDS_SECURE_STORAGE = 'Saved messages need secure storage on this device.';

/** Keeps data of accounts out of a store that can't seal it; other keys pass through. */
export function guardUnsafeStore(store: KeyValueStore, accountPrefix: string): KeyValueStore {
  // One such key refuses the whole batch, before anything of it is written.
  const refuse = (keys: string[]) => {
    if (keys.some((key) => key.startsWith(accountPrefix))) throw new Error(NEEDS_SECURE_STORAGE);
  };
  return {
    getItem: async (key) => (key.startsWith(accountPrefix) ? null : store.getItem(key)),
    async setItem(key, value) {
      refuse([key]);
      await store.setItem(key, value);
    },
    // Open to account keys too, so old values can still be cleared.
    removeItem: (key) => store.removeItem(key),
    getAllKeys: store.getAllKeys && (async () => store.getAllKeys?.() ?? []),
    multiSet:
      store.multiSet &&
      (async (entries) => {
        refuse(entries.map(([key]) => key));
        await store.multiSet?.(entries);
      }),
  };
}
