import { refusedOr } from '../../desk-kit/outcome/failureWords';

/** Said of what failed without a word from the service. */
export const FAILED = 'That did not work. Try again.';

/** What the writes of this desk have in common. */
export const returnWrite = { failed: refusedOr(FAILED), refreshAlways: true } as const;
