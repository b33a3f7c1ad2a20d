import { type DataTag, type QueryKey, useQueryClient } from '@tanstack/react-query';
import { reviewSnapshot } from '../decide/reviewChecks';
import { fallbackOrDoubt } from './failureWords';

export interface FreshCheck<Data> {
  /** What shows the record: it is given the newest reading. */
  read: { queryKey: DataTag<QueryKey, Data, Error> };
  readNow: () => Promise<Data>;
  /** What the write rests on. */
  see: (data: Data) => unknown;
  /** The same as the worker saw it. */
  seen: unknown;
  /** Said when that has changed. */
  changed: string;
}

export class ChangedMeanwhile extends Error {}

/** The failure words of a write that begins with a fresh check. */
export function changedOr(otherwise: string | ((error: unknown) => string)) {
  const words = typeof otherwise === 'string' ? fallbackOrDoubt(otherwise) : otherwise;
  return (error: unknown) => (error instanceof ChangedMeanwhile ? error.message : words(error));
}

/**
 * For a write that replaces a record as a whole, where the service itself doesn't notice that somebody
 * else has changed it: reads it again right before, and ends the write with a `ChangedMeanwhile`.
 */
export function useFreshCheck() {
  const queries = useQueryClient();
  return async <Data>({ read, readNow, see, seen, changed }: FreshCheck<Data>): Promise<void> => {
    const now = await readNow();
    queries.setQueryData<Data>(read.queryKey as QueryKey, now);
    if (reviewSnapshot(see(now)) !== reviewSnapshot(seen)) throw new ChangedMeanwhile(changed);
  };
}
