import { useLayoutEffect, useRef } from 'react';

/**
 * One function for good, which does what `run` of the latest drawing does. Only for presses and typing: given to the
 * rows of a long list, it keeps a letter typed beside them from drawing them all again.
 */
export function useNewest<Given extends unknown[], Answer>(
  run: (...given: Given) => Answer,
): (...given: Given) => Answer {
  const newest = useRef(run);
  useLayoutEffect(() => {
    newest.current = run;
  });
  return (...given) => newest.current(...given);
}
