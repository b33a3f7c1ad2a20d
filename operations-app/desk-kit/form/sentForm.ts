import type { QueryKey } from '@tanstack/react-query';
import type { Reading } from '../write/screenReadings';
import type { FormLife } from './formLife';
import type { RecordOf } from './recordOf';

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
  /** A read as the worker had it when they made the first change that isn't saved. */
  seenOf: (read: { queryKey: QueryKey }) => Reading | undefined;
  /** They were told what has changed since, and know it from here on. */
  looked: () => void;
  /** A dialog has shown them how the record stands: what is on the screen next is what they know. */
  reviewed: () => void;
  /** After a success: what belongs to one sending goes, what was stored follows the readings again. */
  sent: () => void;
  life: FormLife;
}
