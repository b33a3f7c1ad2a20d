import type { Tone } from '@vemora/ui';

const UNMATCHED = ['MISMATCH', 'UNRESOLVED'];
const OPEN = ['UNRESOLVED', 'PENDING'];

export const reconciliationTone = (reconciliation: string): Tone =>
  UNMATCHED.includes(reconciliation) ? 'alert' : 'neutral';

/** The provider may still say how the payment ended. */
export const mayAskAgain = (reconciliation: string): boolean => OPEN.includes(reconciliation);
