import { requestKey } from '@vemora/ui';
import { messageOr } from '../../../desk-kit/write/failureWords';
import { type Sending, useWrite, type WriteOptions } from '../../../desk-kit/write/useWrite';

/** Any change of programmes or points shows in the programmes and in the ledger's checks. */
export const useRewardsWrite = <Input>(
  form: WriteOptions<unknown, Input>['form'],
  send: (input: Input, sending: Sending<undefined>) => Promise<unknown>,
) =>
  useWrite({
    form,
    send,
    newKey: () => `g-${requestKey()}`,
    done: 'Saved.',
    failed: messageOr('That did not work.'),
    refresh: ['ops-rewards-programs', 'ops-reward-checks'],
  });
