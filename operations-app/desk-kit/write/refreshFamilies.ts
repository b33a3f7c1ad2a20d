import type { QueryClient, QueryKey } from '@tanstack/react-query';

/**
 * Which cached reads a write makes stale: families by their name (the first part of a key), single
 * records by the start of their key, or every family whose name passes a test.
 */
export type Families = readonly (string | QueryKey)[] | ((family: string) => boolean);

/** Reads that a screen shows are read again at once, the others when they are next shown. */
export function refreshFamilies(queries: QueryClient, families: Families): void {
  if (typeof families === 'function') {
    queries.invalidateQueries({ predicate: ({ queryKey }) => families(String(queryKey[0])) });
    return;
  }
  for (const family of families) {
    queries.invalidateQueries({ queryKey: typeof family === 'string' ? [family] : family });
  }
}
