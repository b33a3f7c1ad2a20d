import { formatDateTime, type Tone } from '@vemora/ui';
import type { TransferStatus, TreasuryTransfer } from '../../../api/treasury/treasuryTransfers';
import { joined, lastEight, orDash } from '../../../desk-kit/words';
import { formatAmount, methodLabel } from '../treasuryWords';

export const STATUS_TONE: Record<TransferStatus, Tone> = {
  DRAFT: 'neutral',
  AUTHORIZED: 'info',
  REQUESTED: 'info',
  SUBMITTED: 'info',
  PROCESSING: 'info',
  SUCCEEDED: 'healthy',
  FAILED: 'alert',
  UNKNOWN: 'warning',
  CANCELLED: 'neutral',
  REVERSED: 'warning',
};

export const transferAmount = ({ amount, currency }: TreasuryTransfer): string =>
  formatAmount(amount, currency);

/** What is known of a transfer without its details, a line each. */
export function transferLines(transfer: TreasuryTransfer) {
  const { beneficiary, external_reference, estimated_fee, currency } = transfer;
  const { authorized_at, executed_at, executed_by_name } = transfer;
  const owner = beneficiary?.ownership_type === 'DIRECTOR' ? 'director account' : 'company account';
  const recorded = executed_by_name ? ` (recorded by ${executed_by_name})` : '';
  return [
    joined(
      `Transfer ${lastEight(transfer.transfer_id)}`,
      methodLabel(transfer.transfer_method),
      `from ${orDash(transfer.source_of_funds)}`,
      beneficiary && `${beneficiary.account_holder_name} (${owner})`,
    ),
    joined(
      `Drafted by ${orDash(transfer.requested_by_name || transfer.requested_by)} ${formatDateTime(transfer.requested_at)}`,
      authorized_at &&
        `authorized by ${orDash(transfer.authorized_by_name || transfer.authorized_by)} ${formatDateTime(authorized_at)}`,
      executed_at && `executed ${formatDateTime(executed_at)}${recorded}`,
    ),
    external_reference && `Reference: ${external_reference}`,
    estimated_fee && `Estimated fee ${formatAmount(estimated_fee, currency)} (never posted)`,
    transfer.failure_reason && `Failure: ${transfer.failure_reason}`,
    transfer.cancel_reason && `Cancelled: ${transfer.cancel_reason}`,
    transfer.reversal_reason && `Reversed: ${transfer.reversal_reason}`,
  ];
}
