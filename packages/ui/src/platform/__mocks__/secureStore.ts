import type { SecureStore } from '../secureStore';

const entries = new Map<string, string>();

export const secureStore: SecureStore = {
  get: async (key) => entries.get(key) ?? null,
  set: async (key, value) => {
    entries.set(key, value);
  },
  remove: async (key) => {
    entries.delete(key);
  },
};

afterEach(() => entries.clear());
