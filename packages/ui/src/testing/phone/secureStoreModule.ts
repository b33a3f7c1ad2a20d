const entries = new Map<string, string>();

/** The phone's own safe place for secrets. The package refuses unfit keys and values before it. */
export const secureStoreModule = {
  AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY: 1,
  WHEN_UNLOCKED_THIS_DEVICE_ONLY: 6,
  getValueWithKeyAsync: async (key: string) => entries.get(key) ?? null,
  setValueWithKeyAsync: async (value: string, key: string) => {
    entries.set(key, value);
  },
  deleteValueWithKeyAsync: async (key: string) => {
    entries.delete(key);
  },
};

afterEach(() => entries.clear());
