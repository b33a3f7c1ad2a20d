import { requestKey } from '@vemora/ui';
import { messageOr } from '../../../desk-kit/outcome/failureWords';
import { type Sending, useWrite, type WriteOptions } from '../../../desk-kit/write/useWrite';

/** Any change of programmes or points shows in the programmes and in the ledger's checks. */
export const useRewardsWrite = <Input, Still = undefined>(
  form: WriteOptions<unknown, Input, Still>['form'],
  send: (input: Input, sending: Sending<Still>) => Promise<unknown>,
  restsOn?: WriteOptions<unknown, Input, Still>['restsOn'],
) =>
  useWrite<unknown, Input, Still>({
    form,
    send,
    restsOn,
    newKey: () => `g-${requestKey()}`,
    done: 'Saved.',
    failed: messageOr('That did not work.'),
    refresh: ['ops-rewards-programs', 'ops-reward-checks'],
  });
