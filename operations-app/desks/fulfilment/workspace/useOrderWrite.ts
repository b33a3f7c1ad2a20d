import { messageOr } from '../../../desk-kit/outcome/failureWords';
import { useWrite, type WriteOptions } from '../../../desk-kit/write/useWrite';

type Options<Answer, Input, Still> = Pick<
  WriteOptions<Answer, Input, Still>,
  'send' | 'done' | 'restsOn' | 'form'
>;

/** A write that helps the open order on. Other desks see its effect with their next reading. */
export const useOrderWrite = <Answer, Input = void, Still = undefined>(
  orderId: string,
  options: Options<Answer, Input, Still>,
) =>
  useWrite<Answer, Input, Still>({
    ...options,
    failed: messageOr('Something went wrong'),
    refresh: [['fulfilment-workspace', orderId], 'fulfilment-desk'],
    // A refusal mostly means that a colleague was faster.
    refreshAlways: true,
  });
