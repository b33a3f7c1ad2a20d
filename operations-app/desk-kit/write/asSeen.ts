import { type DataTag, hashKey, type QueryKey, useQueryClient } from '@tanstack/react-query';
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

/** Reads again right before a write what it rests on, and ends it where that has changed. */
export function useStillSo<Still, Input>(
  rests: AsSeen<Still, Input> | ((input: Input) => AsSeen<Still, Input> | undefined) | undefined,
) {
  const of = typeof rests === 'function' ? undefined : rests;
  const queries = useQueryClient();
  const record = of && hashKey(of.read.queryKey);
  const changed = of?.form?.changed === true;
  /** As they stood when the worker began to change them. */
  const seen = useRef<{ values: unknown }>(undefined);
  const current = (input: Input, on = of) => {
    const data = on && queries.getQueryData(on.read.queryKey);
    return data === undefined ? undefined : { values: on?.see(data as never, input) };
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
      const before = seen.current ?? current(input, on);
      await readAgain(queries, [on.read]);
      const now = current(input, on);
      if (!before || !now || !areRead(queries, [on.read])) throw new NothingSent(UNREADABLE);
      if (reviewSnapshot(before.values) !== reviewSnapshot(now.values)) {
        // It is on the screen now: the next press is made on it.
        if (seen.current) seen.current = now;
        throw new NothingSent(
          on.changed ??
            [
              'Somebody has changed this meanwhile, so nothing was sent.',
              whatChanged(before.values, now.values),
              'Check it and send again.',
            ]
              .filter(Boolean)
              .join(' '),
        );
      }
      return STILL_SO;
    },
    /** The worker's own change is in: what is read next is what they know. */
    sent: () => {
      seen.current = undefined;
    },
  };
}
