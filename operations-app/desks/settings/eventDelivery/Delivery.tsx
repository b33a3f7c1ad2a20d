import { Badge, Card, formatDateTime, Row, Stack, ThemedText } from '@vemora/ui';
import type { EventConsumer, EventDeliveryHealth } from '../../../api/settings/eventDelivery';
import { joined, lowerCodeFirstGap, sumOf } from '../../../desk-kit/words';

const PAUSED = 'Delivery is paused (OUTBOX_DISPATCH_ENABLED=false): events wait in the outbox';

export function Delivery({ health }: { health: EventDeliveryHealth }) {
  const { oldestUnpublished: oldest, unregisteredConsumers } = health;
  const attempts = Object.entries(health.attemptsLast24h).map(
    ([outcome, count]) => `${count} ${lowerCodeFirstGap(outcome)}`,
  );
  return (
    <Card>
      <Stack gap={3}>
        <ThemedText variant="heading">Delivery</ThemedText>
        <ThemedText tone="muted">
          {joined(
            health.dispatchEnabled ? 'Delivery is on' : PAUSED,
            `${health.unpublished} waiting`,
            `${health.deadLetteredEvents} dead-lettered`,
            `up to ${health.maxAttempts} attempts each`,
          )}
        </ThemedText>
        {oldest && (
          <ThemedText>
            {`Oldest waiting: ${oldest.eventType}, ${oldest.ageMinutes} min (${formatDateTime(oldest.occurredAt)})`}
          </ThemedText>
        )}
        <ThemedText>{`Last 24 hours: ${attempts.join(', ') || 'no attempts'}`}</ThemedText>
        {health.consumers.map((consumer) => (
          <Consumer key={consumer.name} consumer={consumer} />
        ))}
        {unregisteredConsumers.length > 0 && (
          <ThemedText>
            {`Deliveries kept for consumers no longer registered: ${unregisteredConsumers.join(', ')}`}
          </ThemedText>
        )}
      </Stack>
    </Card>
  );
}

function Consumer({ consumer }: { consumer: EventConsumer }) {
  const { name, description, eventTypes, transactional, ordered, counts = {} } = consumer;
  const { DELIVERED = 0, PENDING = 0, FAILED = 0, DEAD_LETTERED = 0 } = counts;
  const waiting = sumOf([PENDING, FAILED]);
  const about = joined(
    description,
    eventTypes === 'all' ? 'every event' : eventTypes.join(','),
    transactional ? 'exactly once' : 'at least once',
    ordered && 'in order',
  );
  return (
    <Stack gap={1}>
      <ThemedText variant="subheading">{name}</ThemedText>
      <ThemedText variant="bodySmall" tone="muted">
        {about}
      </ThemedText>
      <Row wrap gap={2}>
        <Badge tone="success">{`${DELIVERED} delivered`}</Badge>
        {waiting > 0 && <Badge tone="warning">{`${waiting} waiting`}</Badge>}
        {DEAD_LETTERED > 0 && <Badge tone="alert">{`${DEAD_LETTERED} dead-lettered`}</Badge>}
      </Row>
    </Stack>
  );
}
