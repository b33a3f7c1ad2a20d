import { useState } from 'react';

export interface Reason {
  /** As typed, for services that keep a reason as it came. */
  typed: string;
  trimmed: string;
  /** The least number of characters; blanks at the ends never count. */
  least: number;
  enough: boolean;
  change: (text: string) => void;
  clear: () => void;
}

/** The reason that a worker gives for a write; `ReasonField` asks for it. */
export function useReason(least: number): Reason {
  const [typed, setTyped] = useState('');
  const trimmed = typed.trim();
  return {
    typed,
    trimmed,
    least,
    enough: trimmed.length >= least,
    change: setTyped,
    clear: () => setTyped(''),
  };
}
