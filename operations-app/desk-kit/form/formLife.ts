import { idOf, nameOf, type RecordOf } from './recordOf';

/** What stays the same from one drawing of a form to the next. */
export interface FormLife {
  /** A write would send the form, and rests on this read; gives what ends that. */
  sentBy: (read?: string) => () => void;
  /** Ends the press of a desk that forgot to give the form to its write. */
  mustHaveWrite: () => void;
  /** One of its writes rests on this read. */
  restsOn: (read: string) => boolean;
  /** What was typed didn't go through for this record. */
  refusedFor: (record: RecordOf | undefined) => void;
  /**
   * Whom it was typed for, where that is another record than the one it would go out for now. Says so once: who
   * presses again means it.
   */
  typedForOther: (record: RecordOf | undefined) => string | undefined;
  /** Something else is typed. */
  typedAnew: () => void;
}

export function formLife(): FormLife {
  const writes = new Map<symbol, string | undefined>();
  let refused: RecordOf | undefined;
  return {
    sentBy: (read) => {
      const write = Symbol();
      writes.set(write, read);
      return () => writes.delete(write);
    },
    mustHaveWrite: () => {
      if (!writes.size) throw new Error('The write lacks its form: useWrite({ form, … }).');
    },
    restsOn: (read) => [...writes.values()].includes(read),
    refusedFor: (record) => {
      refused = record;
    },
    typedForOther: (record) => {
      const other = refused;
      refused = undefined;
      return other && record && idOf(other) !== idOf(record)
        ? (nameOf(other) ?? 'another record')
        : undefined;
    },
    typedAnew: () => {
      refused = undefined;
    },
  };
}
