import type { PageContext } from '../platform/pageContext';

/** A web page in memory, for tests: what it was opened with and what it keeps. */
export function fakeWebPage(
  parameters: Record<string, string> = {},
  kept: Record<string, string> = {},
) {
  const stored = new Map(Object.entries(kept));
  const pageContext: PageContext = {
    parameter: (name) => parameters[name] ?? null,
    read: (key) => stored.get(key) ?? null,
    write: (key, value) => {
      stored.set(key, value);
    },
    remove: (key) => {
      stored.delete(key);
    },
  };
  return { pageContext, stored };
}
