import type { Began } from '../typing/began';
import type { FormWrites } from '../typing/formWrites';
import type { RecordOf } from '../typing/recordOf';

/** What a write knows of the form that it sends: `useWrite({ form, … })`. */
export interface SentForm {
  /** It is readable, and all that is needed is there. */
  complete: boolean;
  /** Something was changed and isn't saved. */
  changed: boolean;
  /** All of it was sent just now: the same doesn't go out twice by a slip. */
  isSent: boolean;
  /** It changes what is stored, and doesn't only say something for one sending. */
  edits: boolean;
  /** The record that it belongs to. */
  record?: RecordOf;
  /** What the worker knew when they began each part of what goes out; without any, the press begins with itself. */
  began: readonly Began[];
  /** They were told what has changed since, and know it from here on. */
  looked: () => void;
  /** A dialog has shown them how the record stands: what is on the screen at the next press is what they know. */
  reviewed: () => void;
  /** Whom it was typed for, where it was refused for another record than this one. */
  typedForOther: (record: RecordOf | undefined) => string | undefined;
  /** It is on its way. Gives what to call once it has ended, with the record where it didn't succeed. */
  goesOut: () => (refused?: { for?: RecordOf }) => void;
  /** After a success: what belongs to one sending goes, what was stored follows the readings again. */
  sent: () => void;
  writes: FormWrites;
}
