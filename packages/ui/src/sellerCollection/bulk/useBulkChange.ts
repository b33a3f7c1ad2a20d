import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { isApiError } from '../../account/accountKit';
import { requestKey } from '../../offline/requestKey';
import { mayHaveGoneThrough } from '../../payments/mayHaveGoneThrough';
import { errorMessage } from '../../states/errorMessage';
import { useOneAtATime } from '../../states/useOneAtATime';
import type {
  BulkChangeAction,
  BulkChangePreview,
  BulkChangeRequest,
  BulkChangeResult,
  CollectionCalls,
  Matching,
} from '../collectionRecords';
import { sentValue } from './changeValue';

const MOST_TICKED = 500;

/** What is done to each listing. */
type Change = Pick<BulkChangeRequest, 'action' | 'value'>;

interface Selection {
  /** In the order in which they were ticked. */
  ids: readonly string[];
  /** Every listing that fits what is being looked at, in place of the ticked ones. */
  isMatching: boolean;
}

interface Reviewed {
  change: Change;
  preview: BulkChangePreview;
  /** Made once for each preview: pressing again after a failure changes nothing twice. */
  idempotencyKey: string;
  content: string;
  /** It was sent before, and its answer never came. */
  mayBeDone?: boolean;
}

interface Outcome {
  change: Change;
  result: BulkChangeResult;
}

type Which = { ids: string[] } | { matching: Matching };

/** What a change does to which listings, however they were ticked. */
const contentOf = (change: Change, which: Which): string =>
  JSON.stringify([change, 'ids' in which ? [...which.ids].sort() : which]);

const NOTHING_CHOSEN: Selection = { ids: [], isMatching: false };

interface Options extends Pick<CollectionCalls, 'preview' | 'apply'> {
  actions: readonly BulkChangeAction[];
  /** Whether listings can be changed here and now. */
  isActive: boolean;
  /** Asked again right before anything is sent. */
  mayAsk: () => boolean;
  matching: Matching;
  /** Settles once the listings were read again. */
  readAgain: () => Promise<unknown>;
}

/** Choosing listings, previewing a change of them, and making it. */
export function useBulkChange({
  preview,
  apply,
  actions,
  isActive,
  mayAsk,
  matching,
  readAgain,
}: Options) {
  const [selection, setSelection] = useState(NOTHING_CHOSEN);
  const [chosen, setChosen] = useState({ action: '', value: '' });
  const [reviewed, setReviewed] = useState<Reviewed>();
  const [outcome, setOutcome] = useState<Outcome>();
  const [error, setError] = useState<string>();
  /** Changes whose answer never came, by their content: the same one again is the one that was sent. */
  const unanswered = useRef(new Map<string, Reviewed>());
  const { busy, run } = useOneAtATime();

  /** What went wrong with another selection says nothing about this one. */
  const select = (next: Selection) => {
    setSelection(next);
    setError(undefined);
  };

  const isOffered = ({ action }: { action: string }) =>
    actions.some((offered) => offered.action === action);

  const stop = useEffectEvent(() => {
    // What was done stays to be read, also where the listings can't be read again after it.
    select(NOTHING_CHOSEN);
    setReviewed(undefined);
    setChosen({ action: '', value: '' });
  });
  useEffect(() => {
    if (!isActive) stop();
  }, [isActive]);

  const ask = (change: { action: string }, work: () => Promise<unknown>) =>
    run(async () => {
      if (!isActive || !mayAsk() || !isOffered(change)) return;
      setError(undefined);
      try {
        await work();
      } catch (failure) {
        setError(errorMessage(failure, 'Something went wrong.'));
      }
    });

  const review = (change: Change, which: Which) =>
    ask(change, async () => {
      const content = contentOf(change, which);
      const sent = unanswered.current.get(content);
      const worked = sent?.preview ?? (await preview({ ...change, ...which }));
      setReviewed(sent ?? { change, preview: worked, idempotencyKey: requestKey(), content });
      setOutcome(undefined);
    });

  /** Presses while something is running change nothing. */
  const whenIdle =
    <Given extends unknown[]>(work: (...given: Given) => void) =>
    (...given: Given) => {
      if (!busy) work(...given);
    };

  const kind = actions.find(({ action }) => action === chosen.action);
  const value = sentValue(kind, chosen.value);

  return {
    busy,
    error,
    actions,
    selection,
    chosen,
    kind,
    reviewed,
    outcome,
    /** Nothing more can be asked before this is true. */
    isReady: kind !== undefined && (kind.value === undefined || value !== ''),
    mayApply: reviewed !== undefined && isOffered(reviewed.preview),

    toggle: whenIdle((id: string) => {
      const { ids } = selection;
      if (ids.includes(id)) {
        select({ ids: ids.filter((other) => other !== id), isMatching: false });
      } else if (ids.length < MOST_TICKED) {
        select({ ids: [...ids, id], isMatching: false });
      } else {
        setError('Select at most 500 individual items, or select all matching.');
      }
    }),
    selectMatching: whenIdle(() => select({ ids: [], isMatching: true })),
    clearSelection: whenIdle(() => select(NOTHING_CHOSEN)),
    choose: whenIdle((action: string) => setChosen({ action, value: '' })),
    setValue: whenIdle((typed: string) => setChosen({ ...chosen, value: typed })),

    review: () =>
      review(
        { action: chosen.action, ...(kind?.value !== undefined && { value }) },
        selection.isMatching ? { matching } : { ids: [...selection.ids] },
      ),
    reviewAgain: ({ change }: Outcome, ids: string[]) => review(change, { ids }),
    leaveReview: whenIdle(() => setReviewed(undefined)),
    apply: (sent: Reviewed) =>
      ask(sent.preview, async () => {
        const { change, preview: previewed, idempotencyKey, content } = sent;
        const { operationId } = previewed;
        const result = await apply({ operationId, idempotencyKey }).catch(async (failure) => {
          if (mayHaveGoneThrough(failure)) {
            const unclear = { ...sent, mayBeDone: true };
            unanswered.current.set(content, unclear);
            setReviewed(unclear);
            await readAgain();
          } else if (isApiError(failure)) {
            unanswered.current.delete(content);
          }
          throw failure;
        });
        unanswered.current.delete(content);
        setOutcome({ change, result });
        setReviewed(undefined);
        select(NOTHING_CHOSEN);
        await readAgain();
      }),
    leaveOutcome: whenIdle(() => {
      setOutcome(undefined);
      setError(undefined);
    }),

    /** Something else is being looked at. */
    drop: () => {
      select(NOTHING_CHOSEN);
      setReviewed(undefined);
      setOutcome(undefined);
    },
    forgetChange: () => setChosen({ action: '', value: '' }),
  };
}

export type BulkChange = ReturnType<typeof useBulkChange>;
