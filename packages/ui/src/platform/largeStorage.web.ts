import { openIndexedStore } from './indexedStore';
import type { KeyValueStore } from './keyValueStore';

const store = openIndexedStore('vemora-storage', 'values');

/** The page's local storage ends at some five million characters: two or three photos. */
export const largeStorage: KeyValueStore = {
  getItem: async (key) => ((await store.get(key)) as string | undefined) ?? null,
  setItem: store.put,
  removeItem: store.remove,
  getAllKeys: store.keys,
  multiSet: store.putAll,
};
