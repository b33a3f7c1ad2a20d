import { useState } from 'react';

interface Held {
  text: string;
  queue?: string;
  /** Absent where it was typed before a record was opened. */
  record?: string;
}

const EMPTY: Held = { text: '' };

export interface Note {
  /** As typed, which is how it is sent. */
  text: string;
  write: (text: string) => void;
  /** Gives up the text that shows now, and none that was typed since. */
  clear: () => void;
}

/** The one reason of a desk. What was typed for one record never goes out with another. */
export function useNote(queue: string, record?: string): Note {
  const [held, setHeld] = useState(EMPTY);
  const isOwn = held.queue === queue && (!held.record || held.record === record);
  return {
    text: isOwn ? held.text : '',
    write: (text) => setHeld({ text, queue, record }),
    clear: () => setHeld((now) => (now === held ? EMPTY : now)),
  };
}
