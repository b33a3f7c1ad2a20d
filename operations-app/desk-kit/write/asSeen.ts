import {
  type DataTag,
  hashKey,
  type QueryClient,
  type QueryKey,
  useQueryClient,
} from '@tanstack/react-query';
import { useEffect, useRef } from 'react';
import type { StillSo } from '../../api/request';
import { reviewSnapshot } from '../decide/reviewChecks';
import { areRead, readAgain } from '../read/readAgain';
import { NothingSent } from './NothingSent';
import { whatChanged } from './whatChanged';

/** What a write rests on, and the read that shows it. */
export interface AsSeen<Still, Input> {
  read: { queryKey: QueryKey };
  see: (data: never, input: Input) => unknown;
  /** The form in which the worker changes it: it counts as seen when the first change was made. */
  form?: { changed: boolean };
  /** What is said instead of the usual words when it has changed. */
  changed?: string;
  /** Only in the types: what the service's functions ask for. */
  gives?: Still;
}

/**
 * For the `restsOn` of a write. What `see` takes from the read must be the same right before the write as on
 * the worker's screen: the values that are replaced, or of a list the record that is decided.
 */
export const asSeen = <Data, Input = unknown>(
  read: { queryKey: DataTag<QueryKey, Data, Error> },
  see: (data: Data, input: Input) => unknown,
  form?: { changed: boolean },
): AsSeen<StillSo, Input> => ({ read, see, form });

/** Only here and for decisions: somebody has looked. */
export const STILL_SO = {} as StillSo;

export const UNREADABLE =
  'Could not check whether this has changed meanwhile. Nothing was sent: try again.';

type Values = { values: unknown };

/** What a write rests on, as the screen has it; nothing before it was read. */
function valuesOf<Input>(
  queries: QueryClient,
  { read, see }: AsSeen<unknown, Input>,
  input: Input,
): Values | undefined {
  const data = queries.getQueryData(read.queryKey);
  return data === undefined ? undefined : { values: see(data as never, input) };
}

/** Reads again what a write rests on, and ends it where that isn't as it was before. */
export async function holdToSeen<Input>(
  queries: QueryClient,
  of: AsSeen<unknown, Input>,
  input: Input,
  before: Values | undefined = valuesOf(queries, of, input),
): Promise<void> {
  await readAgain(queries, [of.read]);
  const now = valuesOf(queries, of, input);
  if (!before || !now || !areRead(queries, [of.read])) throw new NothingSent(UNREADABLE);
  if (reviewSnapshot(before.values) === reviewSnapshot(now.values)) return;
  throw new NothingSent(
    of.changed ??
      [
        'Somebody has changed this meanwhile, so nothing was sent.',
        whatChanged(before.values, now.values),
        'Check it and send again.',
      ]
        .filter(Boolean)
        .join(' '),
  );
}

/** Holds a write to what it rests on, as the worker saw it when they began to change it. */
export function useStillSo<Still, Input>(
  rests: AsSeen<Still, Input> | ((input: Input) => AsSeen<Still, Input> | undefined) | undefined,
) {
  const of = typeof rests === 'function' ? undefined : rests;
  const queries = useQueryClient();
  const record = of && hashKey(of.read.queryKey);
  const changed = of?.form?.changed === true;
  /** As they stood when the worker began to change them. */
  const seen = useRef<Values & { readAt: number }>(undefined);
  const sentAt = useRef(0);
  const current = (input: Input) => {
    const now = of && valuesOf(queries, of, input);
    return now && { ...now, readAt: queries.getQueryState(of.read.queryKey)?.dataUpdatedAt ?? 0 };
  };
  const begin = useRef(current);
  useEffect(() => {
    begin.current = current;
  });
  useEffect(() => {
    seen.current = record && changed ? begin.current(undefined as Input) : undefined;
  }, [record, changed]);

  return {
    check: async (input: Input): Promise<StillSo | undefined> => {
      const on = typeof rests === 'function' ? rests(input) : rests;
      if (!on) return undefined;
      // Who typed on right after a success began before their own last change was on the screen.
      if (seen.current && seen.current.readAt < sentAt.current) seen.current = undefined;
      try {
        await holdToSeen(queries, on, input, seen.current);
      } catch (error) {
        // It is on the screen now: the next press is made on it.
        if (seen.current && areRead(queries, [on.read])) seen.current = current(input);
        throw error;
      }
      return STILL_SO;
    },
    /** The worker's own change is in: what is read next is what they know. */
    sent: () => {
      seen.current = undefined;
      sentAt.current = Date.now();
    },
  };
}
