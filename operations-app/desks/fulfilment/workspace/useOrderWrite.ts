import { messageOr } from '../../../desk-kit/write/failureWords';
import { type OutcomePlace, useWrite, type WriteOptions } from '../../../desk-kit/write/useWrite';

/** The order that is open, and the line above its cards that says what was done last. */
export interface OpenOrder {
  orderId: string;
  tellAt: OutcomePlace;
}

type Options<Answer, Input> = Pick<WriteOptions<Answer, Input>, 'send' | 'done'>;

/** A write that helps the order on. Other desks see its effect with their next reading. */
export const useOrderWrite = <Answer, Input = void>(
  { orderId, tellAt }: OpenOrder,
  options: Options<Answer, Input>,
) =>
  useWrite({
    ...options,
    failed: messageOr('Something went wrong'),
    refresh: [['fulfilment-workspace', orderId], 'fulfilment-desk'],
    // A refusal mostly means that a colleague was faster.
    refreshAlways: true,
    tellAt,
  });
