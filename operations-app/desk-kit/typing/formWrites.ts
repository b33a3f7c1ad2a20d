interface Sends {
  /** The read that the write rests on, as a text. */
  read?: string;
  /** Only the press says which record it is for. */
  isForAny?: boolean;
}

/** The writes that would send a form. */
export interface FormWrites {
  /** Gives what ends it. */
  add: (write: Sends) => () => void;
  areForAny: () => boolean;
  areThere: () => boolean;
  restOn: (read: string) => boolean;
  /** Ends the press of a desk that forgot to give the form to its write. */
  mustBeThere: () => void;
}

export function formWrites(): FormWrites {
  const writes = new Set<Sends>();
  return {
    add: (write) => {
      const own = { ...write };
      writes.add(own);
      return () => writes.delete(own);
    },
    areThere: () => writes.size > 0,
    areForAny: () => [...writes].some(({ isForAny }) => isForAny),
    restOn: (read) => [...writes].some((write) => write.read === read),
    mustBeThere: () => {
      if (!writes.size) throw new Error('The write lacks its form: useWrite({ form, … }).');
    },
  };
}
