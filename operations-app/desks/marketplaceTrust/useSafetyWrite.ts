import type { AsSeen } from '../../desk-kit/write/asSeen';
import { messageOr } from '../../desk-kit/write/failureWords';
import { useWrite } from '../../desk-kit/write/useWrite';

/** However they end, the writes of this desk's own tools say the same. */
export const SAYS = {
  done: 'Done.',
  failed: messageOr('No answer came.'),
  // A refusal often means that the record has moved on.
  refreshAlways: true,
} as const;

/**
 * What is done with one record, or sent by one form, of the trade rules.
 * @param restsOn The record, where it is decided.
 */
export const useTradeWrite = <Still = undefined>(restsOn?: AsSeen<Still, unknown>) =>
  useWrite({
    send: (action: (still: Still) => Promise<unknown>, { still }) => action(still),
    restsOn,
    ...SAYS,
    refresh: ['marketplace-trust-0150'],
  });
