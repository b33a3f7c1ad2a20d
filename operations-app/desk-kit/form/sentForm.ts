import type { QueryKey } from '@tanstack/react-query';
import type { Began } from '../typing/began';
import type { RecordOf } from '../typing/recordOf';

/** What a write knows of the form that it sends: `useWrite({ form, … })`. */
export interface SentForm {
  /** Tells it from others that share a write. */
  id: string;
  /** It is readable, and all that is needed is there. */
  complete: boolean;
  /** Something was changed and isn't saved. */
  changed: boolean;
  /** It stands there as it went out just now: the same doesn't go out twice by a slip. */
  isSent: boolean;
  /** The record that it belongs to. */
  record?: RecordOf;
  /** See the form's `draft`. */
  draft?: string;
  /** See the form's `inARow`. */
  inARow?: boolean;
  /** Told by its writes while drawing: what stands there when somebody begins to type is remembered. */
  restsOn: (read: { queryKey: QueryKey }) => void;
  /** What the worker knew when they began each part of what goes out; without any, the press begins with itself. */
  began: readonly Began[];
  /** They were told what has changed since, and know it from here on. */
  looked: () => void;
  /** A dialog has shown them how the record stands: what is on the screen at the next press is what they know. */
  reviewed: () => void;
  /** By which the service knows it again: the same until something in it changes, or it has arrived. */
  keyBy: (make: () => string) => string;
  /** It is on its way: its fields wait, or are free for the next one. Gives what to call once it has ended. */
  goesOut: () => (hasArrived: boolean) => void;
}
