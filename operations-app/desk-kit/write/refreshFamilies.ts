import type { QueryClient, QueryFilters, QueryKey } from '@tanstack/react-query';
import type { ReadFamily } from '../read/readFamilies';

/**
 * Which cached reads a write makes stale: families by their name (the first part of a key), single
 * records by the start of their key, or every family whose name passes a test.
 */
export type Families = readonly (ReadFamily | QueryKey)[] | ((family: ReadFamily) => boolean);

/**
 * Reads that a screen shows are read again at once, the others when they are next shown. Ends when
 * the shown ones have their new answers or failed; one that waits for the connection isn't awaited.
 */
export async function refreshFamilies(queries: QueryClient, families: Families): Promise<void> {
  const stale: QueryFilters[] =
    typeof families === 'function'
      ? [{ predicate: ({ queryKey }) => families(queryKey[0]) }]
      : families.map((family) => ({ queryKey: typeof family === 'string' ? [family] : family }));
  await Promise.all(stale.map((which) => refresh(queries, which)));
}

function refresh(queries: QueryClient, which: QueryFilters) {
  // The cache lets a first read run on and takes its answer for new, though it may be from before the write.
  const running = queries
    .getQueryCache()
    .findAll({ ...which, fetchStatus: 'fetching' })
    .filter(({ state }) => state.data === undefined);
  const answered = queries.invalidateQueries(which);
  for (const { queryKey } of running) {
    const one = { queryKey, exact: true };
    queries
      .refetchQueries(one, { cancelRefetch: false })
      .then(() => queries.invalidateQueries(one));
  }
  return answered;
}
