type Failure = { message: string };
type Answer<Value> = (failure: Failure | null, value?: Value) => void;

/** Android reads a row through a window of this size, and can't read one that is longer. */
const LONGEST_ROW = 2 * 1024 * 1024;

/** The phone's own key-value storage. */
export const storageOf = (entries: Map<string, string>) => ({
  multiGet(keys: string[], answer: Answer<[string, string | null][]>) {
    const rows = keys.map((key): [string, string | null] => [key, entries.get(key) ?? null]);
    if (rows.some(([, value]) => value && value.length > LONGEST_ROW)) {
      answer({ message: 'Row too big to fit into CursorWindow' });
    } else answer(null, rows);
  },
  multiSet(pairs: [string, string][], answer: Answer<never>) {
    for (const [key, value] of pairs) entries.set(key, value);
    answer(null);
  },
  multiRemove(keys: string[], answer: Answer<never>) {
    for (const key of keys) entries.delete(key);
    answer(null);
  },
  getAllKeys: (answer: Answer<string[]>) => answer(null, [...entries.keys()]),
});

const entries = new Map<string, string>();
/** For unit tests, of which each begins with an empty one. */
export const storageModule = storageOf(entries);
globalThis.afterEach?.(() => entries.clear());
