import { messageOr } from '../../../desk-kit/outcome/failureWords';

/** Any change of programmes or points shows in the programmes and in the ledger's checks. */
export const REWARDS_WRITE = {
  done: 'Saved.',
  failed: messageOr('That did not work.'),
  refresh: ['ops-rewards-programs', 'ops-reward-checks'],
} as const;
