import { useState } from 'react';
import { useOneAtATime } from '../../states/useOneAtATime';
import { messageOf } from '../authScreen/messageOf';

export interface Outcome {
  tone: 'info' | 'alert';
  text: string;
}

/** One part's changes, of which one runs at a time, and how the last one ended. */
export function useChange() {
  const { busy, run } = useOneAtATime();
  const [outcome, setOutcome] = useState<Outcome>();

  /** Runs a change; `done` makes the sentence that then says so. */
  const change = <Answer>(send: () => Promise<Answer>, done?: (answer: Answer) => string) =>
    run(async () => {
      setOutcome(undefined);
      try {
        const answer = await send();
        if (done) setOutcome({ tone: 'info', text: done(answer) });
      } catch (error) {
        setOutcome({ tone: 'alert', text: messageOf(error) });
      }
    });

  return { busy, outcome, setOutcome, change };
}
