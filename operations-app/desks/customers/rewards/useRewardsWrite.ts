import { messageOr } from '../../../desk-kit/write/failureWords';
import { useWrite } from '../../../desk-kit/write/useWrite';

/** Any change of programmes or points shows in the programmes and in the ledger's checks. */
export const useRewardsWrite = <Input>(send: (input: Input) => Promise<unknown>) =>
  useWrite({
    send,
    done: 'Saved.',
    failed: messageOr('That did not work.'),
    refresh: ['ops-rewards-programs', 'ops-reward-checks'],
  });
