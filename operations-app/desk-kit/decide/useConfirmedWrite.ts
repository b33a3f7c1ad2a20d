import { useState } from 'react';
import { NothingSent } from '../../core/NothingSent';
import type { SentForm } from '../form/sentForm';
import { sentTogether } from '../form/sentTogether';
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
  /** Sends what the dialog is about, with the reason that it asks for. */
  confirm: (reason?: SentForm) => Promise<{ answer: Answer } | undefined>;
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
  const [opened, setOpened] = useState<{ choice: Choice; before?: number }>();
  // Another dialog may have been opened by the time the answer comes.
  const closeThis = () => setOpened((current) => (current === opened ? undefined : current));
  const closesAfter = (failure: unknown): boolean => {
    if (failure instanceof NothingSent) return false;
    return typeof closes === 'function' ? closes(failure) : closes === 'answered';
  };
  const sending = useWrite<Answer, Choice, Still>({
    ...write,
    send: async (choice, given) => {
      try {
        const answer = await send(choice, given);
        closeThis();
        return answer;
      } catch (failure) {
        if (closesAfter(failure)) closeThis();
        throw failure;
      }
    },
  });
  const { outcome } = sending;
  const toldInside = opened && outcome?.turn !== opened.before;
  return {
    ...sending,
    outcome: toldInside ? undefined : outcome,
    opened: opened && {
      choice: opened.choice,
      outcome: toldInside ? outcome : undefined,
    },
    open: (choice) => setOpened({ choice, before: outcome?.turn }),
    close: () => {
      // Who cancels to correct the fields behind it still reads there what was refused.
      const corrects = write.form && !(outcome?.error instanceof NothingSent);
      if (toldInside && !corrects) sending.clear();
      setOpened(undefined);
    },
    confirm: async (reason) => {
      if (!opened) return undefined;
      const { choice } = opened;
      if (closes === 'pressed') closeThis();
      if (!reason) return sending.run(choice);
      const form = typeof write.form === 'function' ? write.form(choice) : write.form;
      return sending.with({ form: form ? sentTogether(form, reason) : reason }).run(choice);
    },
  };
}
