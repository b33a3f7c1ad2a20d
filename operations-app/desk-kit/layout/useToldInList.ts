import { useState } from 'react';

/**
 * For a record that closes with its decision: its list says that it was saved, until one is opened again.
 * @param open The id of the open record.
 * @param list What the list shows, where it is said only there.
 */
export function useToldInList(open: string | undefined, list = '') {
  const [now, setNow] = useState({ open, list, isTold: false });
  if (open !== now.open || list !== now.list)
    setNow({ open, list, isTold: now.isTold && !open && list === now.list });
  return {
    isTold: now.isTold && !open,
    // Beside a record that was opened since, it would speak of that one.
    tell: () =>
      setNow((later) => ({
        ...later,
        isTold: later.list === list && (!later.open || later.open === open),
      })),
  };
}
