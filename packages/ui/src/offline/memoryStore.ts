import type { KeyValueStore } from '../platform/keyValueStore';

/** Holds values for as long as the process runs. */
export function memoryStore(values = new Map<string, string>()): Required<KeyValueStore> {
  return {
    getItem: async (key) => values.get(key) ?? null,
    setItem: async (key, value) => {
      values.set(key, value);
    },
    removeItem: async (key) => {
      values.delete(key);
    },
    getAllKeys: async () => [...values.keys()],
    multiSet: async (entries) => {
      for (const [key, value] of entries) values.set(key, value);
    },
  };
}
