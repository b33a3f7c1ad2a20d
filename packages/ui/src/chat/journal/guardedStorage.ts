import type { ChatStorage } from '../../offline/offlineStorage';

/** One chat's storage, which refuses to work once it is unprotected or the account has changed. */
export interface GuardedStorage {
  read(key: string): Promise<string | null>;
  write(key: string, value: string): Promise<void>;
  /** Removes what is no longer referred to. What can't be removed stays, and is never read again. */
  tidyAway(keys: Iterable<string>): Promise<void>;
}

export function guardedStorage({ storage, secure, valid }: ChatStorage): GuardedStorage {
  // The account can change while a storage call runs, so each call is checked on both sides.
  const check = () => {
    if (!secure()) throw new Error('Secure chat storage is unavailable or the session changed.');
  };
  return {
    async read(key) {
      check();
      const value = await storage.getItem(key);
      check();
      return value;
    },
    async write(key, value) {
      check();
      await storage.setItem(key, value);
      check();
    },
    async tidyAway(keys) {
      for (const key of keys) {
        if (!valid()) return;
        await storage.removeItem(key).catch(() => {});
      }
    },
  };
}
