import { useState } from 'react';

/**
 * For a record that closes with its decision: its list says that it was saved, until one is opened again.
 * @param open The id of the open record.
 * @param list What the list shows, where it is said only there.
 */
export function useToldInList(open: string | undefined, list = '') {
  const [now, setNow] = useState({ open, list, visit: {} });
  // Who has opened another record since, or looks at another list, would take it for something else.
  const [toldOn, tellOn] = useState<object>();
  const isOther = list !== now.list;
  if (open !== now.open || isOther) setNow({ open, list, visit: open || isOther ? {} : now.visit });
  return { isTold: !open && toldOn === now.visit, tell: () => tellOn(now.visit) };
}
