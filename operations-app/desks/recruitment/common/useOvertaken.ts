import { useState } from 'react';

/**
 * Whether a record has another version by now than the one on which the worker began to type.
 * @param unsaved Something was typed and isn't saved yet.
 */
export function useOvertaken(version: number | string, unsaved: boolean): boolean {
  const [begunOn, setBegunOn] = useState(version);
  if (!unsaved && begunOn !== version) setBegunOn(version);
  return unsaved && begunOn !== version;
}
