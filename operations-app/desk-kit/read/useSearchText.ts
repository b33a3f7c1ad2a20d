import { useEffect, useRef, useState } from 'react';

interface Options {
  /** How long typing must pause before the search is asked for. */
  pauseMs?: number;
  /** Shorter texts ask for everything. */
  least?: number;
}

/**
 * What is typed into a search field, and the trimmed term that follows after a pause:
 * `useSearchText((term) => queue.filter({ term }))`.
 */
export function useSearchText(
  onSettled: (term: string) => void,
  { pauseMs = 300, least = 2 }: Options = {},
) {
  const [text, setText] = useState('');
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  return {
    text,
    change: (typed: string) => {
      setText(typed);
      clearTimeout(timer.current);
      const term = typed.trim();
      timer.current = setTimeout(() => onSettled(term.length < least ? '' : term), pauseMs);
    },
  };
}
