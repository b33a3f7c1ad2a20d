import { messageOr } from '../../desk-kit/outcome/failureWords';
import { useWrite, type WriteOptions } from '../../desk-kit/write/useWrite';

/** However they end, the writes of this desk's own tools say the same. */
export const SAYS = {
  done: 'Done.',
  failed: messageOr('No answer came.'),
  // A refusal often means that the record has moved on.
  refreshAlways: true,
} as const;

type Send<Still> = (still: Still) => Promise<unknown>;

/** What is done with one record, or sent by one form, of the trade rules. */
export const useTradeWrite = <Still = undefined>(
  about: Pick<WriteOptions<unknown, Send<Still>, Still>, 'form' | 'restsOn' | 'of'>,
) =>
  useWrite<unknown, Send<Still>, Still>({
    send: (action, { still }) => action(still),
    ...about,
    ...SAYS,
    refresh: ['marketplace-trust-0150'],
  });
