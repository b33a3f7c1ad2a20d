import { useLayoutEffect, useRef } from 'react';
import type { StillSo } from '../../api/request';
import { NothingSent } from '../../core/NothingSent';
import { UNREADABLE } from '../write/asSeen';
import type { Sending } from '../write/useWrite';
import {
  type ConfirmedWrite,
  type ConfirmedWriteOptions,
  useConfirmedWrite,
} from './useConfirmedWrite';
import { type ReviewOptions, useReview } from './useReview';

/** A decision that was confirmed on a record which is still as the worker saw it. */
export interface Decided<Seen, Choice> {
  /** What the dialog was opened for. */
  choice: Choice;
  /** What stood on the screen when it was reviewed; its version is the one to send. */
  seen: Seen;
}

interface Write<Answer, Seen, Choice>
  extends Omit<
    ConfirmedWriteOptions<Answer, Decided<Seen, Choice>>,
    'send' | 'restsOn' | 'decidesOn'
  > {
  send: (decided: Decided<Seen, Choice>, sending: Sending<StillSo>) => Promise<Answer>;
}

export interface DecisionOptions<Answer, Data, Seen, Choice>
  extends Write<Answer, Seen, Choice>,
    ReviewOptions<Data, Seen, Choice> {}

/** It can't be sent without its dialog, which alone knows what was seen. */
export type Decision<Answer, Choice> = Omit<ConfirmedWrite<Answer, Choice>, 'run' | 'with'>;

/** The dialog says itself how its record stands; this is for one that closed at the press. */
const NOT_AS_SEEN = 'This changed meanwhile, so nothing was sent. Open it again.';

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
  send,
  ...write
}: DecisionOptions<Answer, Data, Seen, Choice>): Decision<Answer, Choice> {
  const review = useReview({ read, shownBefore, besides, see, stillSo });
  /** What was seen, with what the worker has changed themselves since. */
  const seen = useRef<Seen>(undefined);
  const decision = useConfirmedWrite<Answer, Decided<Seen, Choice>, StillSo>({
    // A refusal mostly means that a colleague was faster.
    refreshAlways: true,
    ...write,
    decidesOn: {
      read,
      look: async ({ choice }) => {
        const now = await review.lookAgain();
        if (now.standing === 'unreadable') throw new NothingSent(UNREADABLE);
        if (now.standing !== 'unchanged') {
          formOf(choice)?.reviewed();
          throw new NothingSent(NOT_AS_SEEN);
        }
        seen.current = now.seen;
      },
    },
    send: async (decided, sending) => {
      try {
        return await send({ ...decided, seen: seen.current as Seen }, sending);
      } catch (error) {
        // They are told, and the record is read again.
        formOf(decided.choice)?.reviewed();
        throw error;
      }
    },
  });
  const { opened, open, confirm, close, run: _run, with: _with, ...sending } = decision;
  /** The form that is decided on, if any. */
  const formOf = (choice: Choice) =>
    typeof write.form === 'function' ? write.form({ choice } as Decided<Seen, Choice>) : write.form;
  const { standing } = review;
  const heldByRecord = standing === 'changed' || standing === 'unreadable';
  const isSaidAlready = heldByRecord && opened?.outcome?.error instanceof NothingSent;
  const said = isSaidAlready ? opened?.outcome?.told : undefined;
  useLayoutEffect(() => said?.end(), [said]);
  return {
    ...sending,
    open: (choice) => {
      open({ choice, seen: review.begin(choice, formOf(choice)) });
      review.lookAgain();
    },
    close: () => {
      // The dialog has shown what is different. Before that, nobody was told of anything.
      if (opened && standing === 'changed') {
        formOf(opened.choice.choice)?.reviewed();
      }
      close();
    },
    confirm,
    opened: opened && {
      ...opened,
      choice: opened.choice.choice,
      outcome: isSaidAlready ? undefined : opened.outcome,
      standing: standing ?? 'changed',
      changes: standing === 'changed' ? review.changes() : undefined,
    },
  };
}
