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

type Write<Answer, Seen, Choice> = ConfirmedWriteOptions<Answer, Decided<Seen, Choice>>;

export interface DecisionOptions<Answer, Data, Seen, Choice>
  extends Write<Answer, Seen, Choice>,
    ReviewOptions<Data, Seen, Choice> {}

/** It can't be sent without its dialog, which alone knows what was seen. */
export type Decision<Answer, Choice> = Omit<ConfirmedWrite<Answer, Choice>, 'run'>;

/**
 * A decision on a record that others may change meanwhile, with the write that carries it out.
 * `DecisionDialog` asks for its confirmation. What was seen is remembered when the dialog opens.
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
  const { openOn, ...decision } = useDecisionOn(review, write);
  return { ...decision, open: (choice) => openOn({ choice, seen: review.begin(choice) }) };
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

function useDecisionOn<Answer, Seen, Choice>(
  { standing, standingNow }: Pick<Review<Seen, never>, 'standing' | 'standingNow'>,
  write: Write<Answer, Seen, Choice>,
) {
  // A refusal mostly means that a colleague was faster.
  const decision = useConfirmedWrite({ refreshAlways: true, ...write });
  const { opened, open, confirm, run: _, ...sending } = decision;
  return {
    ...sending,
    openOn: open,
    opened: opened && { ...opened, choice: opened.choice.choice, standing: standing ?? 'changed' },
    confirm: async () => (standingNow() === 'unchanged' ? confirm() : undefined),
  };
}
