import { formatUgx } from '@vemora/ui';
import type { PayrollAccount, PayrollAmount } from '../../api/payroll/payrollRecords';
import { codeLabels } from '../../desk-kit/words';

export const PAYMENT_LABEL = {
  PREPARED: 'Being prepared',
  RESERVED: 'Approved, about to be sent',
  SUBMITTED: 'Sent',
  PROCESSING: 'Being paid',
  UNKNOWN: 'Being checked with the provider',
  SUCCEEDED: 'Paid',
  MANUAL_RECORDED: 'Paid (bank transfer)',
  FAILED: 'Did not go through',
  CANCELLED: 'Cancelled',
  NEEDS_RECONCILIATION: 'Being checked by Finance',
};

export const DESTINATION_LABEL = {
  PENDING_VERIFICATION: 'Waiting for Finance to verify',
  ACTIVE: 'Verified',
  REJECTED: 'Not accepted',
  SUSPENDED: 'On hold',
  REVOKED: 'Removed',
  SUPERSEDED: 'Replaced',
};

export const paymentWords = codeLabels(PAYMENT_LABEL, String);
export const destinationWords = codeLabels(DESTINATION_LABEL, String);

export function paymentTone(status: string) {
  if (['SUCCEEDED', 'MANUAL_RECORDED'].includes(status)) return 'healthy';
  return status === 'FAILED' ? 'alert' : 'neutral';
}

/** An amount that isn't known is no zero. */
export const ugx = (amount: PayrollAmount): string =>
  amount === undefined || amount === null ? '-' : formatUgx(amount);

/** As in "MTN mobile money •••• 412". */
export const accountWords = ({ method, network, bankName, masked }: PayrollAccount): string =>
  `${method === 'MOBILE_MONEY' ? `${network ?? ''} mobile money` : (bankName ?? 'Bank')} ${masked}`.trim();
