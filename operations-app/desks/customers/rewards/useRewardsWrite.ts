import { requestKey } from '@vemora/ui';
import { messageOr } from '../../../desk-kit/write/failureWords';
import { type Sending, useWrite } from '../../../desk-kit/write/useWrite';

/** Any change of programmes or points shows in the programmes and in the ledger's checks. */
export const useRewardsWrite = <Input>(
  send: (input: Input, sending: Sending<undefined>) => Promise<unknown>,
) =>
  useWrite({
    send,
    newKey: () => `g-${requestKey()}`,
    done: 'Saved.',
    failed: messageOr('That did not work.'),
    refresh: ['ops-rewards-programs', 'ops-reward-checks'],
  });
