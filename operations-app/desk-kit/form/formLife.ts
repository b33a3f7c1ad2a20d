import { idOf, nameOf, type RecordOf } from './recordOf';

/** What stays the same from one drawing of a form to the next. */
export interface FormLife {
  /**
   * A write would send the form, and rests on this read; gives what ends that.
   * @param isForAny Only the press says which record it is for.
   */
  sentBy: (read?: string, isForAny?: boolean) => () => void;
  /** It goes out for one record or another. */
  isForAny: () => boolean;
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
  /** It went out and no answer came, and the service wouldn't know a second one for the same. */
  lostAnswer: () => void;
  /** Whether that is so for what stands there. Says so once: who presses again has checked. */
  mayHaveArrived: () => boolean;
  /** Something else is typed. */
  typedAnew: () => void;
}

export function formLife(): FormLife {
  const writes = new Map<symbol, { read?: string; isForAny: boolean }>();
  let refused: RecordOf | undefined;
  let arrived = false;
  return {
    sentBy: (read, isForAny = false) => {
      const write = Symbol();
      writes.set(write, { read, isForAny });
      return () => writes.delete(write);
    },
    isForAny: () => [...writes.values()].some((write) => write.isForAny),
    mustHaveWrite: () => {
      if (!writes.size) throw new Error('The write lacks its form: useWrite({ form, … }).');
    },
    restsOn: (read) => [...writes.values()].some((write) => write.read === read),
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
    lostAnswer: () => {
      arrived = true;
    },
    mayHaveArrived: () => {
      const may = arrived;
      arrived = false;
      return may;
    },
    typedAnew: () => {
      refused = undefined;
      arrived = false;
    },
  };
}
