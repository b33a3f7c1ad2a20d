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
  /** Goes on to take in what is read for the first time; gives what ends it. */
  follow: () => () => void;
}

export function screenReadings(queries: QueryClient): ScreenReadings {
  const cache = queries.getQueryCache();
  const held = new Map<string, Reading>();
  const take = ({ queryHash, state }: ReturnType<typeof cache.getAll>[number]) => {
    if (state.data !== undefined && !held.has(queryHash)) {
      held.set(queryHash, { data: state.data, readAt: state.dataUpdatedAt });
    }
  };
  for (const query of cache.getAll()) take(query);
  return {
    of: ({ queryKey }) => held.get(hashKey(queryKey)),
    follow: () => cache.subscribe(({ query }) => take(query)),
  };
}
