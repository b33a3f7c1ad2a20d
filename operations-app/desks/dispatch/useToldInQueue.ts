import { useState } from 'react';
import { usePlaceOfOutcomes } from '../../desk-kit/outcome/OutcomePlace';
import type { WriteOutcome } from '../../desk-kit/outcome/outcome';

/**
 * An assignment changes the delivery's state, and so takes its own panel away. What it came to is told in the queue,
 * where the delivery stood: the next one is at hand there.
 */
export function useToldInQueue(selected: string | undefined) {
  const { told, surroundings } = usePlaceOfOutcomes();
  // The line stays where it is when another delivery is opened.
  const [last, setLast] = useState<{ told?: WriteOutcome; about?: string }>({});
  if (told !== last.told) setLast({ told, about: selected });
  // Before anything is told the queue learns already where the delivery stands, which may leave it first.
  const about = told ? last.about : selected;
  const outcome: WriteOutcome = { turn: 0, tone: 'info', ...told, about };
  return { surroundings, outcome };
}

export type ToldInQueue = ReturnType<typeof useToldInQueue>;
