import { Badge, Row, ThemedText } from '@vemora/ui';
import type { FulfilmentQueueRow } from '../../../api/fulfilment/fulfilment';
import { QueueRow } from '../../../desk-kit/layout/QueueRow';
import type { RowLink } from '../../../desk-kit/read/useQueue';
import { lastEight } from '../../../desk-kit/words';
import { PriorityBadge } from '../PriorityBadge';
import { stageLabel } from '../stages';
import { officerLine, partsLine, problemLine } from './rowWords';

interface Props {
  order: FulfilmentQueueRow;
  /** When the queue was read, in milliseconds; deadlines count from then. */
  now: number;
  /** What opens the order. */
  link: RowLink;
}

export function FulfilmentRow({ order, now, link }: Props) {
  const problem = problemLine(order);
  return (
    <QueueRow {...link} needsAttention={problem !== undefined}>
      <Row wrap gap={1}>
        <ThemedText variant="subheading">
          {order.order_number || lastEight(order.order_id)}
        </ThemedText>
        <PriorityBadge of={order.priority} />
        <Badge>{stageLabel(order.stage)}</Badge>
        {!order.paid && <Badge tone="warning">Not paid</Badge>}
      </Row>
      <ThemedText variant="caption">{partsLine(order)}</ThemedText>
      <ThemedText variant="caption" tone="muted">
        {officerLine(order, now)}
      </ThemedText>
      {problem && (
        <ThemedText variant="caption" tone="alert">
          {problem}
        </ThemedText>
      )}
    </QueueRow>
  );
}
