import { hashKey, type QueryClient, type QueryKey } from '@tanstack/react-query';

export interface Reading {
  data: unknown;
  readAt: number;
}

/**
 * What the screens had read at one moment, whole. What is read later for the first time counts from then: nobody
 * saw it before.
 */
export interface ScreenReadings {
  of: (read: { queryKey: QueryKey }) => Reading | undefined;
  /**
   * Goes on to take in what is read for the first time, and what takes the place of a reading from before `since`;
   * gives what ends it.
   */
  follow: (since: number) => () => void;
}

export function screenReadings(queries: QueryClient): ScreenReadings {
  const cache = queries.getQueryCache();
  const held = new Map<string, Reading>();
  const take = ({ queryHash, state }: ReturnType<typeof cache.getAll>[number], since = 0) => {
    const before = held.get(queryHash);
    if (state.data !== undefined && (!before || before.readAt < since)) {
      held.set(queryHash, { data: state.data, readAt: state.dataUpdatedAt });
    }
  };
  for (const query of cache.getAll()) take(query);
  return {
    of: ({ queryKey }) => held.get(hashKey(queryKey)),
    follow: (since) => cache.subscribe(({ query }) => take(query, since)),
  };
}
