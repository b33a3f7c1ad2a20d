import { formatUgx } from '@vemora/ui';
import type { FinanceRefund } from '../../../api/finance/financeRecords';
import { approveRefund, rejectRefund, retryRefundPayout } from '../../../api/refunds/refunds';
import type { StillSo } from '../../../api/request';
import type { DecisionWords } from '../../../desk-kit/decide/DecisionDialog';
import { exactOrderReference, orDash } from '../../../desk-kit/words';

/** What a decision rests on: any change in here, such as another payout, holds it. */
export const reviewedMoney = ({
  refund_id,
  status,
  stage,
  amount,
  approval_preview,
  payouts,
}: FinanceRefund) => ({ refund_id, status, stage, amount, approval_preview, payouts });

export type ReviewedMoney = ReturnType<typeof reviewedMoney>;

/** Why the refund can't be approved now. */
export function blockersOf({
  approval_preview: preview,
}: Pick<FinanceRefund, 'approval_preview'>): string[] {
  if (!preview) return ['No current approval preview. Refresh before deciding.'];
  return preview.error ? [preview.error] : (preview.blockers ?? []);
}

/** The attempt that a retry repeats. */
export const lastFailedPayout = ({ payouts }: Pick<FinanceRefund, 'payouts'>) =>
  payouts.findLast(({ status }) => status === 'FAILED')?.refund_payout_id;

export function approvalBody(refund: FinanceRefund): string {
  const { customer_receives: receives, kind, adjustments } = refund.approval_preview ?? {};
  const order = exactOrderReference(refund.order_number, refund.order_id);
  const effect = adjustments
    ?.map(
      ({ direction, account_type, amount }) => `${direction} ${account_type} ${formatUgx(amount)}`,
    )
    .join(', ');
  return [
    `Refund ${formatUgx(refund.amount)} on order ${order} (reason: ${orDash(refund.reason)}). `,
    receives &&
      `${orDash(kind)} refund; customer receives ${formatUgx(receives)} before any provider refund fee (the existing fee schedule is applied at approval and refuses approval if no fee can be determined). `,
    effect && `Ledger effect: ${effect}. `,
    'Status REQUESTED → APPROVED/POSTED; the payout follows through the provider. Recorded with your name; cannot be undone.',
  ]
    .filter(Boolean)
    .join('');
}

interface MoneyDecision {
  words: (refund: FinanceRefund) => DecisionWords;
  /** Whether it can't be sent, whatever the worker confirms. */
  held: (seen: ReviewedMoney) => boolean;
  send: (seen: ReviewedMoney, still: StillSo) => Promise<unknown>;
  done: string;
  /** What failed, in the line that says so. */
  name: string;
}

export const MONEY_DECISIONS = {
  approve: {
    words: (refund) => ({
      title: 'Approve this refund?',
      body: approvalBody(refund),
      confirmLabel: 'Approve refund',
    }),
    held: (seen) => blockersOf(seen).length > 0,
    send: ({ refund_id }, still) => approveRefund(refund_id, still),
    done: 'Refund approved.',
    name: 'Refund approve',
  },
  reject: {
    words: ({ amount }) => ({
      title: 'Reject this refund?',
      body: `The customer is not refunded ${formatUgx(amount)}. Recorded with your name.`,
      confirmLabel: 'Reject refund',
      confirmVariant: 'danger',
    }),
    held: () => false,
    send: ({ refund_id }, still) => rejectRefund(refund_id, still),
    done: 'Refund rejected.',
    name: 'Refund reject',
  },
  retry: {
    words: () => ({
      title: 'Retry the failed payout?',
      body: 'Creates a new payout attempt with a fresh idempotency key; the failed attempt stays on record.',
      confirmLabel: 'Retry payout',
    }),
    held: (seen) => lastFailedPayout(seen) === undefined,
    send: (seen, still) => retryRefundPayout(lastFailedPayout(seen) ?? '', still),
    done: 'A new payout attempt was created.',
    name: 'Payout retry',
  },
} satisfies Record<string, MoneyDecision>;

export type MoneyDecisionKey = keyof typeof MONEY_DECISIONS;
