import { useEffect, useRef, useState } from 'react';
import { searchedFor } from '../typedValues';

export interface SearchOptions {
  /** How long typing must pause before the search is asked for. */
  pauseMs?: number;
  /** Shorter texts ask for everything. */
  least?: number;
  /** Blanks at the ends are searched for too, and count. */
  keepsBlanks?: boolean;
}

export interface SearchText {
  text: string;
  change: (typed: string) => void;
  /** Asks at once, as Enter does. */
  submit: () => void;
}

/**
 * What is typed into a search field, and the term that follows after a pause; an emptied field
 * doesn't wait. `<SearchField {...}>` takes `text`, `change` and `submit`.
 * @param term What is searched for now. It may also change by itself, as when somebody goes back.
 */
export function useSearchText(
  term: string,
  onSettled: (term: string) => void,
  { pauseMs = 300, least = 2, keepsBlanks = false }: SearchOptions = {},
): SearchText {
  const [typed, setTyped] = useState({ text: term, over: term });
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const text = typed.over === term ? typed.text : term;
  const settle = (now: string) => {
    clearTimeout(timer.current);
    const plain = searchedFor(now);
    // Blanks count in what is typed, not around a copied "#VM-1006".
    const wanted = keepsBlanks && plain === now.trim() ? now : plain;
    const next = wanted.length < least ? '' : wanted;
    if (next === term) return;
    setTyped({ text: now, over: next });
    onSettled(next);
  };
  // The timer asks the newest drawing: filters may have changed while the typing paused.
  const settleNow = useRef(settle);
  useEffect(() => {
    settleNow.current = settle;
  });

  return {
    text,
    change: (now) => {
      setTyped({ text: now, over: term });
      clearTimeout(timer.current);
      if (now.trim()) timer.current = setTimeout(() => settleNow.current(now), pauseMs);
      else settle(now);
    },
    submit: () => settle(text),
  };
}
