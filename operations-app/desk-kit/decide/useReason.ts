import { asAtPress } from '../form/asAtPress';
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
  /** False while it is on its way. */
  editable?: boolean;
  change: (text: string) => void;
  clear: () => void;
}

/**
 * The reason that a worker gives for a write; `ReasonField` asks for it, and it goes with a success.
 * @param of The one record that all of the reason's writes are about.
 */
export function useReason(least: number, of?: RecordOf): Reason {
  const { field, set, reset, ...form } = useForm(
    { reason: '' },
    { of, kinds: { reason: atLeast(least) }, once: true },
  );
  const { value: typed = '', editable } = field('reason');
  const trimmed = typed.trim();
  return {
    ...asAtPress(form),
    typed,
    trimmed,
    least,
    enough: trimmed.length >= least,
    editable,
    change: (reason) => set({ reason }),
    clear: reset,
  };
}
