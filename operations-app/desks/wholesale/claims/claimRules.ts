import type { ClaimOutcome } from '../../../api/wholesale/wholesaleOrders';
import type { Kind } from '../../../desk-kit/form/kinds';
import { lowerCode } from '../../../desk-kit/words';

export const CLAIM_FILTERS = [
  { value: '', label: 'Open (all)' },
  ...['ESCALATED', 'SUPPLIER_DISPUTED', 'OPEN', 'RESOLVED', 'WITHDRAWN'].map((value) => ({
    value,
    label: lowerCode(value),
  })),
];

export const CLAIM_OUTCOMES: readonly { value: ClaimOutcome; label: string }[] = [
  { value: 'REFUND', label: 'Request refund' },
  { value: 'NO_ACTION', label: 'No further action' },
  { value: 'REJECT', label: 'Reject' },
];

export const canDecideClaim = (status: string): boolean =>
  ['OPEN', 'SUPPLIER_DISPUTED', 'ESCALATED'].includes(status);

/** Whole hundredths of a shilling; decimals after the second are left out. */
function hundredths(amount: string): bigint | undefined {
  const [, whole, decimals = ''] = /^(\d+)(?:\.(\d+))?$/.exec(amount) ?? [];
  return whole === undefined ? undefined : BigInt(whole + decimals.padEnd(2, '0').slice(0, 2));
}

/** An amount above zero and no higher than what was claimed, sent as it was typed. */
export const refundUpTo = (claimed: string | number | null | undefined): Kind<string> => ({
  read: (text) => {
    const wanted = /^\d+(\.\d{1,2})?$/.test(text) ? hundredths(text) : undefined;
    const most = hundredths(String(claimed ?? ''));
    return wanted && most !== undefined && wanted <= most ? text : undefined;
  },
  says: 'Enter an amount up to the claimed one, with two decimals at most.',
  keyboard: 'decimal-pad',
});
