import {
  partialMatchKey,
  type Query,
  type QueryClient,
  type QueryKey,
} from '@tanstack/react-query';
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
export function refreshFamilies(queries: QueryClient, ...all: readonly Families[]): Promise<void> {
  const predicate = ({ queryKey }: Query): boolean =>
    all.flat().some((one) => {
      if (typeof one === 'function') return one(queryKey[0]);
      return typeof one === 'string' ? one === queryKey[0] : partialMatchKey(queryKey, one);
    });
  // The cache lets a first read run on and takes its answer for new, though it may be from before the write.
  const running = queries
    .getQueryCache()
    .findAll({ predicate, fetchStatus: 'fetching' })
    .filter(({ state }) => state.data === undefined);
  const answered = queries.invalidateQueries({ predicate });
  for (const { queryKey } of running) {
    const one = { queryKey, exact: true };
    queries
      .refetchQueries(one, { cancelRefetch: false })
      .then(() => queries.invalidateQueries(one));
  }
  return answered;
}
