import type { KeyValueStore } from '../keyValueStore';

/** A fresh store in memory, for tests that want one of their own. */
export function memoryStore(entries = new Map<string, string>()): Required<KeyValueStore> {
  return {
    getItem: async (key) => entries.get(key) ?? null,
    setItem: async (key, value) => {
      entries.set(key, value);
    },
    removeItem: async (key) => {
      entries.delete(key);
    },
    getAllKeys: async () => [...entries.keys()],
    multiSet: async (pairs) => {
      for (const [key, value] of pairs) entries.set(key, value);
    },
  };
}

const entries = new Map<string, string>();
export const deviceStorage = memoryStore(entries);

afterEach(() => entries.clear());
