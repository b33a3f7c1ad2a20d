import { useState } from 'react';

/** Shorter texts are the beginning of an id. */
const SHORTEST_ID = 7;

/** The merchant whose permissions are shown: the one the screen was opened for, or a typed one. */
export function useTypedMerchant(given: string) {
  const [typed, setTyped] = useState(given);
  const id = typed.trim();
  return { typed, setTyped, id, canRead: id.length >= SHORTEST_ID };
}
