import { Badge, Row, ThemedText, TOKENS } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import type { DisputeQueueRow } from '../../../api/disputes/disputes';
import { QueueRow } from '../../../desk-kit/layout/QueueRow';
import type { RowLink } from '../../../desk-kit/read/useQueue';
import { joined, lastEight, since } from '../../../desk-kit/words';
import { complaintTone } from './complaintViews';

interface Props {
  row: DisputeQueueRow;
  /** When the row was read, in milliseconds; its age counts from then. */
  readAt: number;
  /** What opens the complaint. */
  link: RowLink;
}

export function ComplaintRow({ row, readAt, link }: Props) {
  const { evidence, refunds, riders, claim_excerpt: claim } = row;
  return (
    <QueueRow {...link} needsAttention={refunds.requested}>
      <Row gap={2} justify="space-between">
        <ThemedText variant="subheading" style={styles.number}>
          {row.order_number ?? lastEight(row.order_id)}
        </ThemedText>
        <Badge tone={complaintTone(row.state)}>{row.state}</Badge>
      </Row>
      <ThemedText variant="bodySmall">
        {joined(
          row.customer_name ?? 'Customer',
          row.merchants.join(', ') || 'No merchant',
          riders.length > 0 && `delivery partner ${riders.join(', ')}`,
          row.city,
          `in state ${since(row.in_state_since, readAt)}`,
        )}
      </ThemedText>
      {claim && (
        <ThemedText variant="bodySmall" tone="muted" numberOfLines={2}>
          {`“${claim}”`}
        </ThemedText>
      )}
      <Row wrap gap={1}>
        <Badge>{`Evidence: customer ${evidence.customer} · merchant ${evidence.merchant}`}</Badge>
        {refunds.requested && (
          <Badge tone="alert">{`Refund requested ${refunds.requested_amount}`}</Badge>
        )}
      </Row>
    </QueueRow>
  );
}

const styles = StyleSheet.create({ number: { fontFamily: TOKENS.monoFamily } });
