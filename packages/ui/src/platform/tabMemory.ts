/**
 * What one tab of a browser remembers over its reloads; a phone has none. A tab that was opened by a link
 * of another begins with what that one remembers. Never fails.
 */
export interface TabMemory {
  read(key: string): string | null;
  write(key: string, value: string): void;
  /** Forgets all of it, also for tabs that links may still open. */
  clear(): void;
}

export const tabMemory: TabMemory = { read: () => null, write: () => {}, clear: () => {} };
