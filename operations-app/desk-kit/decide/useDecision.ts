import {
  type DataTag,
  notifyManager,
  type QueryClient,
  type QueryKey,
  useQueryClient,
} from '@tanstack/react-query';
import { useSyncExternalStore } from 'react';
import { reviewSnapshot } from './reviewChecks';
import {
  type ConfirmedWrite,
  type ConfirmedWriteOptions,
  type Standing,
  useConfirmedWrite,
} from './useConfirmedWrite';

/** A decision that was confirmed on a record which is still as the worker saw it. */
export interface Decided<Seen, Choice> {
  /** What the dialog was opened for. */
  choice: Choice;
  /** What stood on the screen at that moment; its version is the one to send. */
  seen: Seen;
}

export interface DecisionOptions<Answer, Data, Seen, Choice>
  extends ConfirmedWriteOptions<Answer, Decided<Seen, Choice>> {
  /** The read that shows the record: what `queryOptions` gives. */
  read: { queryKey: DataTag<QueryKey, Data, Error> };
  /** What the screen shows until that read has an answer, such as the record's row in a list. */
  shownBefore?: Data;
  /** Further reads that must be fresh for Confirm to work. */
  besides?: readonly { queryKey: QueryKey }[];
  /**
   * What the decision rests on, as the read has it; nothing where the record isn't there. It is kept
   * when the dialog opens, and any difference from then on holds Confirm.
   */
  see: (data: Data, choice: Choice) => Seen | null | undefined;
  /** Compares in another way than value by value. */
  stillSo?: (seen: Seen, data: Data, choice: Choice) => boolean;
}

/** It can't be sent without its dialog, which alone knows what was seen. */
export type Decision<Answer, Choice> = Omit<ConfirmedWrite<Answer, Choice>, 'run'>;

function freshness(queries: QueryClient, reads: readonly { queryKey: QueryKey }[]): Standing {
  const states = reads.map(({ queryKey }) => queries.getQueryState(queryKey));
  if (states.some((state) => state?.fetchStatus === 'fetching')) return 'reading';
  // A read that waits for a connection tells nothing about the present.
  return states.every((state) => state?.status === 'success' && state.fetchStatus === 'idle')
    ? 'unchanged'
    : 'unreadable';
}

/**
 * A decision on a record that others may change meanwhile, with the write that carries it out.
 * `DecisionDialog` asks for its confirmation.
 */
export function useDecision<Answer, Data, Seen, Choice = void>({
  read,
  shownBefore,
  besides = [],
  see,
  stillSo = (seen, data, choice) => reviewSnapshot(seen) === reviewSnapshot(see(data, choice)),
  ...write
}: DecisionOptions<Answer, Data, Seen, Choice>): Decision<Answer, Choice> {
  const queries = useQueryClient();
  const { opened, open, confirm, ...sending } = useConfirmedWrite(write);

  // Asked of the cache itself: at a press, the screen may be a moment behind it.
  const standingNow = (): Standing | undefined => {
    if (!opened) return undefined;
    const { choice, seen } = opened.choice;
    if (seen === undefined || seen === null) return 'changed';
    const data = queries.getQueryData<Data>(read.queryKey);
    if (data !== undefined && !stillSo(seen, data, choice)) return 'changed';
    return freshness(queries, [read, ...besides]);
  };
  const standing = useSyncExternalStore(
    (onChange) => queries.getQueryCache().subscribe(notifyManager.batchCalls(onChange)),
    standingNow,
  );

  return {
    ...sending,
    opened: opened && { ...opened, choice: opened.choice.choice, standing },
    open: (choice) => {
      const data = queries.getQueryData<Data>(read.queryKey) ?? shownBefore;
      const seen = data === undefined ? undefined : see(data, choice);
      // With nothing seen the dialog opens all the same, and says that the record has changed.
      open({ choice, seen: seen as Seen });
    },
    confirm: async () => (standingNow() === 'unchanged' ? confirm() : undefined),
  };
}
