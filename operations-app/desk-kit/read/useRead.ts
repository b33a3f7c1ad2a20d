import {
  type QueryKey,
  type UseQueryOptions,
  type UseQueryResult,
  useQuery,
} from '@tanstack/react-query';
import { useEffect, useEffectEvent, useRef } from 'react';
import { useInSight } from '../layout/inSight';

/** What may become of a read's last answer; each goes further than the one before it. */
export const OLD_ANSWERS = [
  /** It stays through everything, after a failure under a line that says so. */
  'stays',
  /** It stays while the connection is bad, but gives way when the service refuses. */
  'goes when refused',
  'goes when failed',
  /** Also while a later read only waits for a connection: somebody decides on it within seconds. */
  'goes when offline',
  /** Also while a later read runs. */
  'goes when read again',
] as const;

export type OldAnswer = (typeof OLD_ANSWERS)[number];

declare module '@tanstack/react-query' {
  interface Register {
    /** What a read says of itself, beside its key. */
    queryMeta: { oldAnswer?: OldAnswer };
  }
}

/** A read as `DeskRead` draws it: it brings along what becomes of its last answer. */
export type Read<Data> = UseQueryResult<Data> & { oldAnswer: OldAnswer | undefined };

/** `useQuery` for a read that `DeskRead` draws. */
export function useRead<Answer, Data, Key extends QueryKey>(
  read: UseQueryOptions<Answer, Error, Data, Key>,
): Read<Data> {
  const result = useQuery(read);
  const oldAnswer = read.meta?.oldAnswer;
  useOnReturn(() => {
    // One that would be out of sight meanwhile would take the worker's place in it along.
    const stays = oldAnswer !== 'goes when read again';
    if (stays && result.isStale) void result.refetch({ cancelRefetch: false });
  });
  return { ...result, oldAnswer };
}

/** Whoever comes back, from a record to its list or from another screen, finds what has changed meanwhile. */
function useOnReturn(readAgain: () => void) {
  const shown = useInSight();
  const left = useRef(false);
  const onReturn = useEffectEvent(readAgain);
  useEffect(() => {
    if (shown && left.current) onReturn();
    left.current = !shown;
  }, [shown]);
}
