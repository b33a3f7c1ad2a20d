import {
  type DataTag,
  notifyManager,
  type QueryClient,
  type QueryKey,
  useQueryClient,
} from '@tanstack/react-query';
import { useState, useSyncExternalStore } from 'react';
import { reviewSnapshot } from '../../core/reviewChecks';
import { useWrite, type Write, type WriteOptions } from '../write/useWrite';

/** A decision that was confirmed on a record which is still as the worker saw it. */
export interface Decided<Seen, Choice> {
  /** What the dialog was opened for: an action, or a row with an action. */
  choice: Choice;
  /** What stood on the screen at that moment; its version is the one to send. */
  seen: Seen;
}

export interface DecisionOptions<Answer, Data, Seen, Choice>
  extends WriteOptions<Answer, Decided<Seen, Choice>> {
  /** The read that shows the record: what `queryOptions` gives. */
  read: { queryKey: DataTag<QueryKey, Data, Error> };
  /** Further reads that must be fresh for Confirm to work. */
  besides?: readonly { queryKey: QueryKey }[];
  /**
   * What the decision rests on, as the read has it; nothing where the record isn't there. It is kept
   * when the dialog opens, and any difference from then on holds Confirm.
   */
  see: (data: Data, choice: Choice) => Seen | null | undefined;
  /** Compares in another way than value by value. */
  stillSo?: (seen: Seen, data: Data, choice: Choice) => boolean;
  /** When the dialog closes: at the press, when the answer is there, or only after a success. */
  closes?: 'pressed' | 'answered' | 'succeeded';
}

/** How the record stands to what was seen. Only "unchanged" lets a decision out. */
export type Standing = 'reading' | 'unreadable' | 'changed' | 'unchanged';

export interface Decision<Answer, Choice> extends Omit<Write<Answer, unknown>, 'run'> {
  open: (choice: Choice) => void;
  close: () => void;
  /** The decision whose dialog is open. */
  opened?: { choice: Choice; standing: Standing };
  /** Sends what was opened, if the record is still as it was seen. */
  confirm: () => Promise<{ answer: Answer } | undefined>;
}

function freshness(queries: QueryClient, reads: readonly { queryKey: QueryKey }[]) {
  const states = reads.map(({ queryKey }) => queries.getQueryState(queryKey));
  if (states.some((state) => state?.fetchStatus === 'fetching')) return 'reading';
  // A read that waits for a connection tells nothing about the present.
  return states.every((state) => state?.status === 'success' && state.fetchStatus === 'idle')
    ? 'fresh'
    : 'unreadable';
}

/**
 * A decision on a record that others may change meanwhile, with the write that carries it out.
 * `DecisionDialog` asks for its confirmation.
 */
export function useDecision<Answer, Data, Seen, Choice = void>({
  read,
  besides = [],
  see,
  stillSo = (seen, data, choice) => reviewSnapshot(seen) === reviewSnapshot(see(data, choice)),
  closes = 'answered',
  ...write
}: DecisionOptions<Answer, Data, Seen, Choice>): Decision<Answer, Choice> {
  const queries = useQueryClient();
  const { run, ...sending } = useWrite(write);
  const [held, setHeld] = useState<{ choice: Choice; seen: Seen | null | undefined }>();

  // Asked of the cache itself: at a press, the screen may be a moment behind it.
  const standingNow = (): Standing | undefined => {
    if (!held) return undefined;
    const { seen, choice } = held;
    const data = queries.getQueryData<Data>(read.queryKey);
    if (data === undefined || seen === undefined || seen === null) return 'changed';
    if (!stillSo(seen, data, choice)) return 'changed';
    const fresh = freshness(queries, [read, ...besides]);
    return fresh === 'fresh' ? 'unchanged' : fresh;
  };
  const standing = useSyncExternalStore(
    (onChange) => queries.getQueryCache().subscribe(notifyManager.batchCalls(onChange)),
    standingNow,
  );

  return {
    ...sending,
    opened: held && standing && { choice: held.choice, standing },
    open: (choice) => {
      const data = queries.getQueryData<Data>(read.queryKey);
      setHeld({ choice, seen: data === undefined ? undefined : see(data, choice) });
    },
    close: () => setHeld(undefined),
    confirm: async () => {
      if (!held || standingNow() !== 'unchanged') return undefined;
      const decided = { choice: held.choice, seen: held.seen as Seen };
      // Another decision may have been opened by the time the answer comes.
      const closeThis = () => setHeld((current) => (current === held ? undefined : current));
      if (closes === 'pressed') closeThis();
      const done = await run(decided);
      if (done || closes === 'answered') closeThis();
      return done;
    },
  };
}
