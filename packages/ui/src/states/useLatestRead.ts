import { useRef } from 'react';

/**
 * For reads that may overtake each other. Begins one, after which the answer to any earlier one is old, and
 * gives a question to ask when the answer comes: is it still the latest?
 */
export function useLatestRead(): () => () => boolean {
  const latest = useRef(0);
  return () => {
    latest.current += 1;
    const thisRead = latest.current;
    return () => thisRead === latest.current;
  };
}
