import {
  Badge,
  Button,
  Card,
  formatDateTime,
  formatUgx,
  InlineAlert,
  Row,
  Stack,
} from '@vemora/ui';
import type { ReactNode } from 'react';
import type { FinanceRefund } from '../../../api/finance/financeRecords';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { RecordId } from '../../../desk-kit/record/RecordId';
import { exactOrderReference, joined, lastEightOrDash, orDash } from '../../../desk-kit/words';
import { useFinancePlace } from '../../finance/shared/useFinancePlace';
import { blockersOf, type MoneyDecisionKey } from './refundReview';

interface Props {
  refund: FinanceRefund;
  /** The refund is being read, or a decision sent. */
  held: boolean;
  onDecide: (decision: MoneyDecisionKey) => void;
  /** How the last decision ended, above the buttons. */
  children: ReactNode;
}

/** What is known of a refund, the ways to all around it, and the decisions. */
export function RefundCard({ refund, held, onDecide, children }: Props) {
  const { linkTo } = useAppNavigation();
  const { open } = useFinancePlace();
  const { refund_id, order_id: orderId, status, stage, dispute, original_payment } = refund;
  const waits = status === 'REQUESTED';
  const blockers = waits ? blockersOf(refund) : [];
  const links = [
    { label: 'Open order', link: linkTo('OrderDetail', { orderId }) },
    dispute && { label: 'Open dispute', link: linkTo('Disputes', { orderId }) },
    original_payment && {
      label: 'Open payment',
      link: open('payments', original_payment.payment_intent_id),
    },
    { label: 'Ledger', link: open('ledger', `refund:${refund_id}`) },
  ];
  return (
    <Card>
      <Stack gap={3}>
        <RecordLine
          title={`Refund ${lastEightOrDash(refund_id)} · ${formatUgx(refund.amount)}`}
          mark={
            <>
              <Badge>{`Status: ${status}`}</Badge>
              <Badge tone={stage === 'FAILED' ? 'alert' : 'neutral'}>{`Stage: ${stage}`}</Badge>
              <Badge>{refund.ledger.posted ? 'Ledger posted' : 'Ledger not posted yet'}</Badge>
            </>
          }
          lines={refundLines(refund)}
        >
          <RecordId of="Refund" id={refund_id} />
        </RecordLine>
        {blockers.length > 0 && (
          <InlineAlert tone="alert">{`Approval is blocked: ${blockers.join(' ')}`}</InlineAlert>
        )}
        {children}
        <Row wrap gap={2}>
          {links.map(
            (one) =>
              one && (
                <Button key={one.label} variant="secondary" size="sm" {...one.link}>
                  {one.label}
                </Button>
              ),
          )}
          {waits && (
            <>
              <Button
                size="sm"
                disabled={held || blockers.length > 0}
                onPress={() => onDecide('approve')}
              >
                Approve
              </Button>
              <Button variant="danger" size="sm" disabled={held} onPress={() => onDecide('reject')}>
                Reject
              </Button>
            </>
          )}
          {stage === 'FAILED' && (
            <Button size="sm" disabled={held} onPress={() => onDecide('retry')}>
              Retry payout
            </Button>
          )}
        </Row>
      </Stack>
    </Card>
  );
}

function refundLines(refund: FinanceRefund) {
  const { original_payment: payment, resolved_by, transaction_fee, dispute } = refund;
  return [
    joined(
      `Order ${exactOrderReference(refund.order_number, refund.order_id)} (${orDash(refund.order_state)})`,
      `reason: ${orDash(refund.reason)}`,
      `requested by ${orDash(refund.requested_by)}`,
      formatDateTime(refund.created_at),
    ),
    payment
      ? joined(
          `Original payment ${lastEightOrDash(payment.payment_intent_id)}`,
          formatUgx(payment.amount),
          payment.provider || payment.method,
        )
      : 'No paid payment on the order.',
    resolved_by && `Decided by ${resolved_by}`,
    transaction_fee && `Refund transaction fee ${formatUgx(transaction_fee)}`,
    dispute && `Order is ${dispute.state}`,
  ];
}
