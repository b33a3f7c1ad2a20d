import type { AuthChallenge } from '../account/authChallenges';

/** A demand on show. */
export interface AuthDemand {
  /** Tells one demand from the next. */
  id: number;
  challenge: AuthChallenge;
  /** Answers the request that waits: yes has it sent again. */
  finish: (met: boolean) => void;
}

/** Shows the demands of refused requests one at a time: a newer one declines the one before. */
export function createAuthDemands(show: (demand: AuthDemand | undefined) => void) {
  let shown: AuthDemand | undefined;
  let asked = 0;
  let answering = 0;

  return {
    ask(challenge: AuthChallenge): Promise<boolean> {
      // The service refuses the very answer to a demand: another sheet could do no better.
      if (answering > 0) return Promise.resolve(false);
      shown?.finish(false);
      return new Promise((resolve) => {
        const demand: AuthDemand = {
          id: ++asked,
          challenge,
          finish(met) {
            resolve(met);
            if (shown !== demand) return;
            shown = undefined;
            show(undefined);
          },
        };
        shown = demand;
        show(demand);
      });
    },

    declineShown: () => shown?.finish(false),

    /** Makes a call that serves to meet a demand. What is demanded meanwhile is declined at once. */
    async answerWith<Answer>(call: () => Promise<Answer>): Promise<Answer> {
      answering += 1;
      try {
        return await call();
      } finally {
        answering -= 1;
      }
    },
  };
}
