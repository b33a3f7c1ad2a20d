import { useState } from 'react';
import { useOneAtATime } from '../../states/useOneAtATime';
import { messageOf } from '../authScreen/messageOf';
import { useOverviewRefresh } from './securityOverview';

export interface Outcome {
  tone: 'info' | 'alert';
  text: string;
}

/** One part's changes, of which one runs at a time, and how the last one ended. */
export function useChange() {
  const { busy, run } = useOneAtATime();
  const [outcome, setOutcome] = useState<Outcome>();
  const refresh = useOverviewRefresh();

  /** Sends a change. One that failed may have gone through all the same, or been made elsewhere. */
  const attempt = async <Answer>(send: () => Promise<Answer>): Promise<Answer> => {
    try {
      return await send();
    } catch (error) {
      refresh();
      throw error;
    }
  };

  /** Runs a change; `done` makes the sentence that then says so. */
  const change = <Answer>(send: () => Promise<Answer>, done?: (answer: Answer) => string) =>
    run(async () => {
      setOutcome(undefined);
      try {
        const answer = await attempt(send);
        if (done) setOutcome({ tone: 'info', text: done(answer) });
      } catch (error) {
        setOutcome({ tone: 'alert', text: messageOf(error) });
      }
    });

  return { busy, outcome, setOutcome, change, attempt };
}
