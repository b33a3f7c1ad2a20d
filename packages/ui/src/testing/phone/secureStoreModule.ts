/** The phone's own safe place for secrets. The package refuses unfit keys and values before it. */
export const secureStoreOf = (entries: Map<string, string>) => ({
  AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY: 1,
  WHEN_UNLOCKED_THIS_DEVICE_ONLY: 6,
  getValueWithKeyAsync: async (key: string) => entries.get(key) ?? null,
  setValueWithKeyAsync: async (value: string, key: string) => {
    entries.set(key, value);
  },
  deleteValueWithKeyAsync: async (key: string) => {
    entries.delete(key);
  },
});

const entries = new Map<string, string>();
/** For unit tests, of which each begins with an empty one. */
export const secureStoreModule = secureStoreOf(entries);
globalThis.afterEach?.(() => entries.clear());
