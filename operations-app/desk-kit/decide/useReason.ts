import { useState } from 'react';
import { atLeast } from '../form/kinds';
import type { SentForm } from '../form/sentForm';
import { useForm } from '../form/useForm';
import type { RecordOf } from '../typing/recordOf';

/** A write that isn't asked for in a dialog takes it as its `form`. */
export interface Reason extends SentForm {
  /** As typed, for services that keep a reason as it came. */
  typed: string;
  trimmed: string;
  /** The least number of characters; blanks at the ends never count. */
  least: number;
  enough: boolean;
  change: (text: string) => void;
  /** For a dialog: what was typed outlives a failure, but never speaks for another record or action. */
  beginFor: (subject: string) => void;
  clear: () => void;
}

/**
 * The reason that a worker gives for a write; `ReasonField` asks for it, and it goes with a success.
 * @param of The one record that all of the reason's writes are about: where one is refused after the screen was
 * left, the reason is back when it is opened again.
 */
export function useReason(least: number, of?: RecordOf): Reason {
  /** What a dialog asks for it about. */
  const [subject, setSubject] = useState<string>();
  const about = of ?? subject;
  const isGivenBack = of !== undefined || (about !== undefined && 'when cut short');
  const { values, set, reset, ...form } = useForm(
    { reason: '' },
    { of: about, kinds: { reason: atLeast(least) }, once: true, isGivenBack },
  );
  const typed = values.reason;
  const trimmed = typed.trim();
  return {
    ...form,
    typed,
    trimmed,
    least,
    enough: trimmed.length >= least,
    change: (reason) => set({ reason }),
    beginFor: setSubject,
    clear: reset,
  };
}
