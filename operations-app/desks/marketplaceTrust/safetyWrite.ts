import { messageOr } from '../../desk-kit/outcome/failureWords';

/** What the writes of this desk's own tools have in common: `useWrite({ ...safetyWrite, send, … })`. */
export const safetyWrite = {
  done: 'Done.',
  failed: messageOr('No answer came.'),
  // A refusal often means that the record has moved on.
  refreshAlways: true,
} as const;

/** The same for the rules of the trade. */
export const tradeWrite = { ...safetyWrite, refresh: ['marketplace-trust-0150'] } as const;
