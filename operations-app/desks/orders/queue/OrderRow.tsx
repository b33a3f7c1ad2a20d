import { Badge, formatDateTime, Row, ThemedText, TOKENS } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import type { OrderDeskRow } from '../../../api/orders/orders';
import { QueueRow } from '../../../desk-kit/layout/QueueRow';
import type { RowLink } from '../../../desk-kit/read/useQueue';
import { joined, orDash, sentenceCodeFirstKept, since } from '../../../desk-kit/words';
import { ProblemBadges } from '../ProblemBadges';
import {
  commerceLabel,
  flagLabel,
  orderStateTone,
  visibleOrderReference,
} from '../shared/orderWords';

interface Props {
  order: OrderDeskRow;
  /** When the row was read, in milliseconds; its age counts from then. */
  readAt: number;
  /** What opens the order. */
  link: RowLink;
}

const problemsOf = ({ flags }: OrderDeskRow): string[] => [
  ...(flags.delivery_failed ? ['Delivery failed'] : []),
  ...flags.open_flags.map(({ reason }) => flagLabel(reason)),
  ...(flags.refund_requested ? ['Refund requested'] : []),
  ...(flags.disputed ? ['Disputed'] : []),
];

export function OrderRow({ order, readAt, link }: Props) {
  const state = order.effective_state ?? order.state;
  const problems = problemsOf(order);
  return (
    <QueueRow {...link} needsAttention={problems.length > 0}>
      <Row gap={2} align="flex-start" justify="space-between">
        <ThemedText variant="subheading" style={styles.name}>
          <ThemedText variant="subheading" style={styles.reference}>
            {visibleOrderReference(order)}
          </ThemedText>
          {` · ${order.business_buyer ? 'Business: ' : ''}${orDash(order.customer)}`}
        </ThemedText>
        <Badge tone={orderStateTone(state)}>{sentenceCodeFirstKept(state)}</Badge>
      </Row>
      <ThemedText variant="bodySmall" numberOfLines={1}>
        {joined(
          order.merchants?.join(', ') || 'No merchant',
          !!order.riders?.length && `delivery partner ${order.riders.join(', ')}`,
          order.city,
        )}
      </ThemedText>
      <ThemedText variant="caption" tone="muted">
        {joined(
          commerceLabel(order),
          sentenceCodeFirstKept(order.fulfillment_type),
          formatDateTime(order.created_at),
          `in this status ${since(order.state_entered_at, readAt)}`,
          order.payment_state && `payment ${sentenceCodeFirstKept(order.payment_state)}`,
        )}
      </ThemedText>
      <ProblemBadges of={problems} />
    </QueueRow>
  );
}

const styles = StyleSheet.create({
  name: { flex: 1, minWidth: 0 },
  reference: { fontFamily: TOKENS.monoFamily },
});
