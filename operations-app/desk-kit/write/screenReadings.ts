import { hashKey, type QueryClient, type QueryKey } from '@tanstack/react-query';

export interface Reading {
  data: unknown;
  readAt: number;
  /** The worker has sent something since that may have changed it: nobody looked right before. */
  mayBeOwn?: boolean;
}

/**
 * What the screens had read at one moment, whole. What is read later for the first time counts from then: nobody
 * saw it before.
 */
export interface ScreenReadings {
  /** Nothing where the worker has changed it since by another write of their own, and it wasn't read again yet. */
  of: (read: { queryKey: QueryKey }) => Reading | undefined;
  /**
   * Goes on to take in what is read for the first time, and what takes the place of a reading from before `since`;
   * gives what ends it.
   */
  follow: (since: number) => () => void;
  /** A write of the worker's own has changed what stood there before it. */
  changedByWorker: (read: { queryKey: QueryKey }, before: unknown, at: number) => void;
  /** The same where nobody knows what it has changed. */
  mayBeChangedByWorker: () => void;
}

/** Ages and moments are others in each answer. */
const MOVES_BY_ITSELF =
  /(^|_)(at|ms|age|now)$|(At|Ms|Age)$|(^|_)age_|^age[A-Z]|^(minutes_in_state|silent_minutes|waitingDays)$/;

const content = (data: unknown): string =>
  JSON.stringify(data, (key, value) => (MOVES_BY_ITSELF.test(key) ? undefined : value));

/** Since when a reading shows what was sent: one of this very millisecond may be the look right before it. */
export const fromNowOn = (): number => Date.now() + 1;

const followed = new Set<ScreenReadings>();

/**
 * After a success: what is typed beside it rests on the next reading, or the worker would be told of their own
 * change as of a colleague's. Not where somebody had changed something before.
 * @param read What the write rested on.
 * @param before The answer to the look right before it went out.
 */
export function noteOwnWrite(read: { queryKey: QueryKey }, before: unknown): void {
  const now = fromNowOn();
  for (const readings of followed) readings.changedByWorker(read, before, now);
}

/** The same for a write that rests on nothing. */
export function noteOwnStep(): void {
  for (const readings of followed) readings.mayBeChangedByWorker();
}

export function screenReadings(queries: QueryClient): ScreenReadings {
  const cache = queries.getQueryCache();
  const held = new Map<string, Reading>();
  /** Up to when a reading counts no more. */
  const outdated = new Map<string, number>();
  let mayBeOwn = false;
  const take = ({ queryHash, state }: ReturnType<typeof cache.getAll>[number], since = 0) => {
    const before = held.get(queryHash);
    const from = Math.max(since, outdated.get(queryHash) ?? 0);
    if (state.data !== undefined && (!before || before.readAt < from)) {
      held.set(queryHash, { data: state.data, readAt: state.dataUpdatedAt });
    }
  };
  for (const query of cache.getAll()) take(query);
  const readings: ScreenReadings = {
    of: ({ queryKey }) => {
      const hash = hashKey(queryKey);
      const reading = held.get(hash);
      const counts = reading && reading.readAt >= (outdated.get(hash) ?? 0);
      return counts ? { ...reading, mayBeOwn } : undefined;
    },
    follow: (since) => {
      followed.add(readings);
      const leave = cache.subscribe(({ query }) => take(query, since));
      return () => {
        followed.delete(readings);
        leave();
      };
    },
    changedByWorker: ({ queryKey }, before, at) => {
      const hash = hashKey(queryKey);
      const seen = held.get(hash)?.data;
      if (seen === before || content(seen) === content(before)) outdated.set(hash, at);
    },
    mayBeChangedByWorker: () => {
      mayBeOwn = true;
    },
  };
  return readings;
}
