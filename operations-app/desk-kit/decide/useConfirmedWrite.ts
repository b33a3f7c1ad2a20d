import { useRef, useState } from 'react';
import { NothingSent } from '../../core/NothingSent';
import type { SentForm } from '../form/sentForm';
import type { WriteOutcome } from '../outcome/outcome';
import { useWrite, type Write, type WriteOptions } from '../write/useWrite';
import type { Standing } from './useReview';

export interface ConfirmedWriteOptions<Answer, Choice, Still = undefined>
  extends WriteOptions<Answer, Choice, Still> {
  /**
   * When the dialog closes: at the press, when the answer is there, or only after a success. A
   * function says whether it closes after a failure. While nothing was sent it stays open.
   */
  closes?: 'pressed' | 'answered' | 'succeeded' | ((failure: unknown) => boolean);
}

/** Its `run` sends without asking, for those of several actions that need no confirmation. */
export interface ConfirmedWrite<Answer, Choice> extends Write<Answer, Choice> {
  /** Opens the dialog for an action, or for a row with an action. */
  open: (choice: Choice) => void;
  close: () => void;
  /** What the open dialog is about. */
  opened?: {
    choice: Choice;
    /** Only of a decision that rests on a record. */
    standing?: Standing;
    /** What has changed of that record, in a sentence. */
    changes?: string;
    /** What the dialog was told and stayed open for. It isn't said behind the dialog too. */
    outcome?: WriteOutcome;
  };
  /**
   * Sends what the dialog is about, with what was typed in it: see `run`.
   * @param reason Asked for in the dialog. It goes with a success, wherever the worker is by then.
   */
  confirm: (typed?: string, reason?: SentForm) => Promise<{ answer: Answer } | undefined>;
}

/**
 * A write that the worker confirms in a `DecisionDialog`. Where it rests on a record that others may
 * change meanwhile, use `useDecision`.
 */
export function useConfirmedWrite<Answer, Choice = void, Still = undefined>({
  closes = 'answered',
  send,
  ...write
}: ConfirmedWriteOptions<Answer, Choice, Still>): ConfirmedWrite<Answer, Choice> {
  const [opened, setOpened] = useState<{ choice: Choice; before?: WriteOutcome }>();
  /** What the dialog was confirmed with last. */
  const confirmed = useRef<{ choice: Choice; reason?: SentForm }>(undefined);
  // Another dialog may have been opened by the time the answer comes.
  const closeThis = () => setOpened((current) => (current === opened ? undefined : current));
  const closesAfter = (failure: unknown): boolean => {
    if (failure instanceof NothingSent) return false;
    return typeof closes === 'function' ? closes(failure) : closes === 'answered';
  };
  const sending = useWrite<Answer, Choice, Still>({
    ...write,
    send: async (choice, given) => {
      const reason = confirmed.current?.choice === choice ? confirmed.current?.reason : undefined;
      try {
        const answer = await send(choice, given);
        reason?.sent();
        closeThis();
        return answer;
      } catch (failure) {
        if (closesAfter(failure)) closeThis();
        throw failure;
      }
    },
  });
  const { outcome } = sending;
  const toldInside = opened && outcome !== opened.before;
  return {
    ...sending,
    outcome: toldInside ? undefined : outcome,
    opened: opened && { choice: opened.choice, outcome: toldInside ? outcome : undefined },
    open: (choice) => {
      if (!sending.mustWait(choice)) setOpened({ choice, before: outcome });
    },
    close: () => setOpened(undefined),
    confirm: async (typed, reason) => {
      if (!opened) return undefined;
      if (closes === 'pressed') closeThis();
      confirmed.current = { choice: opened.choice, reason };
      const hasEnded = reason?.goesOut();
      const done = await sending.run(opened.choice, typed);
      hasEnded?.({});
      return done;
    },
  };
}
