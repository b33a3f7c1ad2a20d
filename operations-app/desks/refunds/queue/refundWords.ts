import { formatDateTime, formatUgx, type Tone } from '@vemora/ui';
import type { RefundQueueItem } from '../../../api/refunds/refunds';
import { joined, lastEight, lastSix, orDash } from '../../../desk-kit/words';
import { isOwnRecord } from './refundActions';

export const KINDS: Readonly<Record<RefundQueueItem['kind'], { label: string; tone: Tone }>> = {
  CANCELLATION: { label: 'Cancellation refund', tone: 'alert' },
  COUNTER: { label: 'Counter refund (cash / bank)', tone: 'neutral' },
  OTHER: { label: 'Refund', tone: 'neutral' },
};

export const orderName = ({ order_number, order_id }: RefundQueueItem): string =>
  order_number || lastEight(order_id);

/** Names a refund where its amount alone could be another's. */
export const refundName = (refund: RefundQueueItem): string =>
  joined(
    `Order ${orderName(refund)}`,
    refund.requester_name || refund.requested_by,
    formatUgx(refund.amount),
  );

export function refundLines(refund: RefundQueueItem): (string | false)[] {
  const { fee, requester_name, requested_by } = refund;
  return [
    joined(
      `Order ${orderName(refund)}`,
      `line ${lastSix(refund.order_line_id)}`,
      `order ${orDash(refund.order_state)}`,
      `line ${orDash(refund.line_state)}`,
    ),
    joined(
      `Reason: ${orDash(refund.cancellation_reason || refund.counter_reason || refund.reason_code)}`,
      `asked by ${requester_name ? `${requester_name} (${orDash(requested_by)})` : orDash(requested_by)}`,
      formatDateTime(refund.created_at),
    ),
    fee?.status === 'COVERED' &&
      `Refund transaction fee (${orDash(fee.provider)}): ${formatUgx(fee.fee)}, withheld from the payout`,
  ];
}

/** Who must approve besides the worker who looks at it. */
export function approvalLines(refund: RefundQueueItem): (string | false)[] {
  const { required, reason, threshold, pending } = refund.full_refund_second_approval ?? {};
  const whyTwo =
    reason === 'NO_THRESHOLD_SET'
      ? 'This server still requires a second Finance worker for this request.'
      : `Above ${formatUgx(threshold)}: a second Finance worker must approve.`;
  const asked = pending
    ? ` Asked ${formatDateTime(pending.initiated_at)}${pending.mine ? ' by you' : ''}: "${orDash(pending.reason)}".`
    : '';
  return [
    Boolean(required || pending) &&
      `${required ? whyTwo : 'An earlier request is still open.'}${asked}`,
    refund.requires_second_approval &&
      (isOwnRecord(refund)
        ? 'You recorded this refund. Another worker must approve it.'
        : 'Another worker must approve this refund, not the person who recorded it.'),
  ];
}
