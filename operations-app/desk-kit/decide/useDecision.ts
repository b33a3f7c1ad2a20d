import { useQueryClient } from '@tanstack/react-query';
import type { StillSo } from '../../api/request';
import { STILL_SO, UNREADABLE } from '../write/asSeen';
import { NothingSent } from '../write/NothingSent';
import { noteOwnWrite } from '../write/screenReadings';
import type { Sending } from '../write/useWrite';
import {
  type ConfirmedWrite,
  type ConfirmedWriteOptions,
  useConfirmedWrite,
} from './useConfirmedWrite';
import { type Review, type ReviewOptions, useReview } from './useReview';

/** A decision that was confirmed on a record which is still as the worker saw it. */
export interface Decided<Seen, Choice> {
  /** What the dialog was opened for. */
  choice: Choice;
  /** What stood on the screen when it was reviewed; its version is the one to send. */
  seen: Seen;
}

interface Write<Answer, Seen, Choice>
  extends Omit<ConfirmedWriteOptions<Answer, Decided<Seen, Choice>>, 'send' | 'restsOn'> {
  send: (decided: Decided<Seen, Choice>, sending: Sending<StillSo>) => Promise<Answer>;
}

export interface DecisionOptions<Answer, Data, Seen, Choice>
  extends Write<Answer, Seen, Choice>,
    ReviewOptions<Data, Seen, Choice> {}

/** It can't be sent without its dialog, which alone knows what was seen. */
export type Decision<Answer, Choice> = Omit<
  ConfirmedWrite<Answer, Choice>,
  'run' | 'mustWait' | 'with'
>;

/**
 * A decision on a record that others may change meanwhile, with the write that carries it out.
 * `DecisionDialog` asks for its confirmation. What was seen is remembered when the dialog opens; the record
 * is read again then, and once more before anything goes out.
 */
export function useDecision<Answer, Data, Seen, Choice = void>({
  read,
  shownBefore,
  besides,
  see,
  stillSo,
  ...write
}: DecisionOptions<Answer, Data, Seen, Choice>): Decision<Answer, Choice> {
  const review = useReview({ read, shownBefore, besides, see, stillSo });
  const { openOn, close, confirm, ...decision } = useDecisionOn(review, {
    ...write,
    decidesOn: read,
  });
  /** The form that is decided on, if any. */
  const formOf = (choice: Choice) =>
    typeof write.form === 'function' ? write.form({ choice } as Decided<Seen, Choice>) : write.form;
  const reviewed = () => decision.opened && formOf(decision.opened.choice)?.reviewed();
  return {
    ...decision,
    open: (choice) => openOn({ choice, seen: review.begin(choice, formOf(choice)) }),
    close: () => {
      reviewed();
      close();
    },
    confirm: async (...typed) => {
      const done = await confirm(...typed);
      if (!done) reviewed();
      return done;
    },
  };
}

/**
 * The same for a review that began before the dialog opens, such as with the first edit of a form that
 * rests on the record.
 */
export function useReviewedDecision<Answer, Seen, Subject, Choice = void>({
  since,
  ...write
}: Write<Answer, Seen, Choice> & { since: Review<Seen, Subject> }): Decision<Answer, Choice> {
  const { openOn, ...decision } = useDecisionOn(since, write);
  return {
    ...decision,
    open: (choice) => since.reviewed && openOn({ choice, seen: since.reviewed.seen }),
  };
}

/** The dialog says itself how its record stands; this is for one that closed at the press. */
const NOT_AS_SEEN = 'This changed meanwhile, so nothing was sent. Open it again.';

function useDecisionOn<Answer, Seen, Choice>(
  { standing, changes, lookAgain }: Pick<Review<Seen, never>, 'standing' | 'changes' | 'lookAgain'>,
  { send, ...write }: Write<Answer, Seen, Choice>,
) {
  const queries = useQueryClient();
  const read = write.decidesOn;
  const decision = useConfirmedWrite({
    // A refusal mostly means that a colleague was faster.
    refreshAlways: true,
    ...write,
    send: async (decided: Decided<Seen, Choice>, { keyFor }) => {
      const now = await lookAgain();
      if (now === 'unreadable') throw new NothingSent(UNREADABLE);
      if (now !== 'unchanged') throw new NothingSent(NOT_AS_SEEN);
      const lookedAt = read && queries.getQueryData(read.queryKey);
      const answer = await send(decided, { keyFor, still: STILL_SO });
      if (read) noteOwnWrite(read, lookedAt);
      return answer;
    },
  });
  const { opened, open, run: _run, mustWait: _mustWait, with: _with, ...sending } = decision;
  const heldByRecord = standing === 'changed' || standing === 'unreadable';
  const isSaidAlready = heldByRecord && opened?.outcome?.error instanceof NothingSent;
  return {
    ...sending,
    openOn: (decided: Decided<Seen, Choice>) => {
      open(decided);
      lookAgain();
    },
    opened: opened && {
      choice: opened.choice.choice,
      outcome: isSaidAlready ? undefined : opened.outcome,
      standing: standing ?? 'changed',
      changes: standing === 'changed' ? changes() : undefined,
    },
  };
}
