import { useState } from 'react';
import { useLeftTyping } from '../write/leftTyping';

export interface Reason {
  /** As typed, for services that keep a reason as it came. */
  typed: string;
  trimmed: string;
  /** The least number of characters; blanks at the ends never count. */
  least: number;
  enough: boolean;
  change: (text: string) => void;
  /**
   * Where one reason serves many decisions, before its dialog opens: what was typed outlives a failure, but
   * never speaks for another record or action.
   */
  beginFor: (subject: string) => void;
  clear: () => void;
}

/**
 * The reason that a worker gives for a write; `ReasonField` asks for it.
 * @param of The one record that all of the reason's writes are about: where one is refused after the screen was
 * left, the reason is back when it is opened again.
 */
export function useReason(least: number, of?: string): Reason {
  const [typed, setTyped] = useState('');
  const [subject, setSubject] = useState<string>();
  const about = of ?? subject;
  useLeftTyping({
    form: ['reason', about],
    typed: about && typed ? typed : undefined,
    restore: setTyped,
  });
  const trimmed = typed.trim();
  return {
    typed,
    trimmed,
    least,
    enough: trimmed.length >= least,
    change: setTyped,
    beginFor: (next) => {
      if (next !== subject) setTyped('');
      setSubject(next);
    },
    clear: () => setTyped(''),
  };
}
