import { useState } from 'react';

/**
 * For a record that closes with its decision: its list says that it was saved, until one is opened again.
 * @param open The id of the open record.
 * @param list What the list shows, where it is said only there.
 */
export function useToldInList(open: string | undefined, list = '') {
  const [toldIn, setToldIn] = useState<string>();
  const [last, setLast] = useState(open);
  if (open !== last) {
    setLast(open);
    if (open) setToldIn(undefined);
  }
  return { isTold: !open && toldIn === list, tell: () => setToldIn(list) };
}
