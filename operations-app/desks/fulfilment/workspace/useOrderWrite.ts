import { messageOr } from '../../../desk-kit/outcome/failureWords';
import { OPERATIONAL_VIEW_KEYS } from '../../../desk-kit/write/operationalViews';
import { useWrite, type WriteOptions } from '../../../desk-kit/write/useWrite';

type Options<Answer, Input, Still> = Pick<
  WriteOptions<Answer, Input, Still>,
  'send' | 'done' | 'restsOn' | 'form'
>;

/** A write that helps the open order on, and may change how many the worker has. */
export const useOrderWrite = <Answer, Input = void, Still = undefined>(
  options: Options<Answer, Input, Still>,
) =>
  useWrite<Answer, Input, Still>({
    ...options,
    failed: messageOr('Something went wrong'),
    refresh: ['fd-availability', ...OPERATIONAL_VIEW_KEYS],
    // A refusal mostly means that a colleague was faster.
    refreshAlways: true,
  });
