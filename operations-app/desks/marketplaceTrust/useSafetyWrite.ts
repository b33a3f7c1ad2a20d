import { messageOr } from '../../desk-kit/write/failureWords';
import { type OutcomePlace, useWrite } from '../../desk-kit/write/useWrite';

/** However they end, the writes of this desk's own tools say the same. */
export const SAYS = {
  done: 'Done.',
  failed: messageOr('The action was refused.'),
  // A refusal often means that the record has moved on.
  refreshAlways: true,
} as const;

/**
 * What is done with one record, or sent by one form, of the trade rules.
 * @param place Tells the outcome once the record has left the screen.
 */
export const useTradeWrite = (place: OutcomePlace) =>
  useWrite({
    send: (action: () => Promise<unknown>) => action(),
    ...SAYS,
    refresh: ['marketplace-trust-0150'],
    keepAt: place,
  });
