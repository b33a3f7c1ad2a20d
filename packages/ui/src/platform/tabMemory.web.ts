import type { TabMemory } from './tabMemory';

export type { TabMemory } from './tabMemory';

/** Browsers may refuse storage altogether. */
export const tabMemory: TabMemory = {
  read(key) {
    try {
      return window.sessionStorage.getItem(key);
    } catch {
      return null;
    }
  },
  write(key, value) {
    try {
      window.sessionStorage.setItem(key, value);
    } catch {}
  },
};
