import { useState } from 'react';
import { reviewSnapshot } from '../../desk-kit/decide/reviewChecks';

export interface Draft<Value> {
  value: Value;
  /** What was stored when the worker began to change it. */
  seen: Value;
  change: (changes: Partial<Value>) => void;
  /** It went out and is stored now. */
  sent: (value: Value) => void;
  reset: () => void;
}

/**
 * A stored record while a worker changes it, for writes that replace it as a whole: those go out only while
 * what was `seen` still holds. Until the first change it follows newer readings.
 * @param of The record's id: for another one it begins afresh.
 * @param compared What of it counts, where the order of a list doesn't.
 */
export function useDraft<Value extends object>(
  of: string,
  stored: Value,
  compared: (value: Value) => unknown = (value) => value,
): Draft<Value> {
  const [held, setHeld] = useState<{ of: string; value: Value; seen: Value }>();
  const isStored =
    held && reviewSnapshot(compared(held.value)) === reviewSnapshot(compared(stored));
  const draft = held?.of === of && !isStored ? held : undefined;
  if (held && !draft) setHeld(undefined);
  const { value, seen } = draft ?? { value: stored, seen: stored };
  return {
    value,
    seen,
    change: (changes) =>
      setHeld((now) => {
        const before = now?.of === of ? now : { of, value: stored, seen: stored };
        return { ...before, value: { ...before.value, ...changes } };
      }),
    sent: (newest) => setHeld((now) => (now?.of === of ? { ...now, seen: newest } : now)),
    reset: () => setHeld(undefined),
  };
}
