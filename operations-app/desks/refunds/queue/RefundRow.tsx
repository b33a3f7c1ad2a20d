import { Badge, Button, formatUgx, InlineAlert, ThemedText } from '@vemora/ui';
import type { RefundQueueItem } from '../../../api/refunds/refunds';
import { refundDecisionMode } from '../../../desk-kit/approval/approvalRules';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { orDash } from '../../../desk-kit/words';
import { isBlocked, OFFERS, type RefundActionKey } from './refundActions';
import { approvalLines, KINDS, orderName, refundLines } from './refundWords';

const BETWEEN_LINES = { marginVertical: 4 };

interface Props {
  refund: RefundQueueItem;
  /** A decision is being sent. */
  busy: boolean;
  onDecide: (action: RefundActionKey) => void;
}

/** A waiting refund with the decisions that can be taken on it. */
export function RefundRow({ refund, busy, onDecide }: Props) {
  const { linkTo } = useAppNavigation();
  const { fee, order_id, full_refund_second_approval: second } = refund;
  const mode = refundDecisionMode(refund);
  const kind = KINDS[refund.kind] ?? KINDS.OTHER;
  const order = orderName(refund);
  return (
    <RecordLine
      title={formatUgx(refund.amount)}
      mark={<Badge tone={kind.tone}>{kind.label}</Badge>}
      lines={refundLines(refund)}
      actions={
        <>
          <Button
            variant="secondary"
            size="sm"
            accessibilityLabel={`Open order ${order}`}
            {...linkTo('OrderDetail', { orderId: order_id })}
          >
            Open order
          </Button>
          {OFFERS[mode].map(({ label, variant, action }) => (
            <Button
              key={label}
              size="sm"
              variant={variant}
              accessibilityLabel={`${label}: ${order}`}
              disabled={busy || isBlocked(refund, action)}
              onPress={() => onDecide(action)}
            >
              {label}
            </Button>
          ))}
        </>
      }
    >
      {fee?.status === 'MISSING' && (
        <InlineAlert tone="alert" style={BETWEEN_LINES}>
          {`Approval is blocked: ${orDash(fee.reason)}`}
        </InlineAlert>
      )}
      {second?.pending && (
        <InlineAlert style={BETWEEN_LINES}>
          {mode === 'processing'
            ? 'Approval is being carried out. Do not decide again.'
            : 'An earlier request still needs to be closed before this refund can proceed.'}
        </InlineAlert>
      )}
      {approvalLines(refund)
        .filter(Boolean)
        .map((line) => (
          <ThemedText key={String(line)} variant="bodySmall" tone="muted">
            {line}
          </ThemedText>
        ))}
    </RecordLine>
  );
}
