import {
  type DataTag,
  hashKey,
  notifyManager,
  type QueryClient,
  type QueryKey,
  useQueryClient,
} from '@tanstack/react-query';
import { useRef, useState, useSyncExternalStore } from 'react';
import type { SentForm } from '../form/sentForm';
import { readAgain } from '../read/readAgain';
import { type Began, beginNow, isStillSo, knownOf, readingToAwait } from '../typing/began';
import { whatChanged } from '../write/whatChanged';

/** How a record stands to what was seen of it. "changed" and "unreadable" let no decision out. */
export type Standing = 'reading' | 'unreadable' | 'changed' | 'unchanged';

export interface ReviewOptions<Data, Seen, Choice> {
  /** The read that shows the record: what `queryOptions` gives. */
  read: { queryKey: DataTag<QueryKey, Data, Error> };
  /** What the screen shows until that read has an answer, such as the record's row in a list. */
  shownBefore?: Data;
  /** Further reads that must be fresh for Confirm to work. */
  besides?: readonly { queryKey: QueryKey }[];
  /**
   * What the decision rests on, as the read has it; nothing where the record isn't there. It is kept
   * when the review begins, and any difference from then on holds Confirm.
   */
  see: (data: Data, choice: Choice) => Seen | null | undefined;
  /** Compares in another way than value by value. */
  stillSo?: (seen: Seen, data: Data, choice: Choice) => boolean;
}

export interface Review<Seen, Choice> {
  /** Remembers the record as it shows now, or as a form's worker had it when they began, and gives what was seen. */
  begin: (choice: Choice, form?: SentForm) => Seen;
  end: () => void;
  /** What was seen, with what the worker has changed themselves since; absent until the review begins. */
  reviewed?: { seen: Seen; choice: Choice };
  /** Undefined until the review begins. */
  standing?: Standing;
  /** What is different by now, in a sentence; empty where words lack. */
  changes: () => string;
  /**
   * Asks the service how the record stands now: a screen may be hours old. Absent without a review, "reading"
   * is never the answer.
   */
  lookAgain: () => Promise<{ standing?: Standing; seen?: Seen }>;
}

interface Held<Choice> {
  record: string;
  choice: Choice;
  began: readonly Began[];
}

function freshness(queries: QueryClient, reads: readonly { queryKey: QueryKey }[]): Standing {
  const states = reads.map(({ queryKey }) => queries.getQueryState(queryKey));
  // Right after a dialog has opened, its read is still about to begin.
  const isComing = (state: (typeof states)[number]) =>
    !state ||
    state.fetchStatus === 'fetching' ||
    (state.status === 'pending' && state.fetchStatus === 'idle');
  if (states.some(isComing)) return 'reading';
  // A read that waits for a connection tells nothing about the present.
  return states.every((state) => state?.status === 'success' && state.fetchStatus === 'idle')
    ? 'unchanged'
    : 'unreadable';
}

/**
 * Remembers what a worker saw of a record, and tells whether it is still so. `useDecision` begins one when its dialog
 * opens; a desk that reviews without a dialog begins it itself.
 */
export function useReview<Data, Seen, Choice = void>({
  read,
  shownBefore,
  besides = [],
  see,
  stillSo = (seen, data, choice) => isStillSo(seen, see(data, choice)),
}: ReviewOptions<Data, Seen, Choice>): Review<Seen, Choice> {
  const queries = useQueryClient();
  const record = hashKey(read.queryKey);
  const reads = [read, ...besides];
  const [held, setHeld] = useState<Held<Choice>>();
  // A press may come before the state of the last one is drawn.
  const latest = useRef(held);
  const hold = (next: typeof held) => {
    latest.current = next;
    setHeld(next);
  };

  /** Of what was begun at different times, the first that isn't so any more. */
  const seenOf = ({ began, choice, record: of }: Held<Choice>): Seen | null | undefined => {
    // What was held to another filter or record says nothing of this one.
    if (of !== record) return undefined;
    const data = queries.getQueryData<Data>(read.queryKey);
    const seen = began.map(
      (one) => knownOf(queries, one, read, (was) => see(was as Data, choice))?.is,
    );
    const isOld = (one: (typeof seen)[number]) =>
      one === undefined || one === null || (data !== undefined && !stillSo(one, data, choice));
    const old = seen.findIndex(isOld);
    return seen[Math.max(old, 0)];
  };
  const standingOf = (review: typeof held): Standing | undefined => {
    if (!review) return undefined;
    if (review.record !== record) return 'changed';
    const data = queries.getQueryData<Data>(read.queryKey);
    const seen = seenOf(review);
    const wasSeen = seen !== undefined && seen !== null;
    if (data !== undefined && !(wasSeen && stillSo(seen, data, review.choice))) return 'changed';
    return freshness(queries, reads);
  };
  const standing = useSyncExternalStore(
    (onChange) => queries.getQueryCache().subscribe(notifyManager.batchCalls(onChange)),
    () => standingOf(held),
  );

  return {
    reviewed: held && { seen: seenOf(held) as Seen, choice: held.choice },
    standing,
    changes: () => {
      const data = queries.getQueryData<Data>(read.queryKey);
      return held && data !== undefined ? whatChanged(seenOf(held), see(data, held.choice)) : '';
    },
    lookAgain: async () => {
      if (!latest.current) return {};
      const coming = readingToAwait(queries, read);
      if (coming) await coming;
      await readAgain(queries, reads);
      const review = latest.current;
      return { standing: standingOf(review), seen: (seenOf(review) ?? undefined) as Seen };
    },
    begin: (choice, form) => {
      const now = beginNow(queries, [record]);
      const stood = new Map([[record, now.stood.get(record) ?? shownBefore]]);
      // What was typed before the record had come rests on what shows by now. Without any read, `knownOf` complains.
      const knew = form?.began.filter(
        (one) => !one.stood.size || one.stood.get(record) !== undefined,
      );
      const next = { record, choice, began: knew?.length ? knew : [{ ...now, stood }] };
      hold(next);
      return seenOf(next) as Seen;
    },
    end: () => hold(undefined),
  };
}
