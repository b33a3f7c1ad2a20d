import { Badge, ListGroup, Row, Section, Stack, ThemedText, type Tone } from '@vemora/ui';
import type { ReactNode } from 'react';
import type { LiveMapAnswer, MapAgent } from '../../api/liveMap/liveMap';
import { QueueRow } from '../../desk-kit/layout/QueueRow';
import { deliveryLine } from './deliveries';
import { partnerLine, partnerLocation, partnerName, partnerTone } from './partners';
import { isSameEntity } from './shared/buildLiveMapModel';
import type { MapEntity } from './shared/liveMapModel';

interface Props {
  of: LiveMapAnswer;
  /** Those that pass the filter. */
  partners: readonly MapAgent[];
  selected: MapEntity | undefined;
  onSelect: (entity: MapEntity) => void;
}

/** The delivery partners and what is being delivered; a row selects as its marker does. */
export function WorkLists({ of: answer, partners, selected, onSelect }: Props) {
  const { generated_at, agents, deliveries } = answer;
  const link = (entity: MapEntity) => ({
    selected: isSameEntity(selected, entity),
    onPress: () => onSelect(entity),
  });
  return (
    <Stack gap={5}>
      <Section title={`Delivery Partners (${partners.length} of ${agents.length})`}>
        <Rows>
          {partners.map((partner) => (
            <WorkRow
              key={partner.agent_id}
              {...link({ kind: 'RIDER', id: partner.agent_id })}
              title={partnerName(partner)}
              state={partnerLocation(partner)}
              tone={partnerTone(partner)}
              line={partnerLine(partner, generated_at)}
            />
          ))}
        </Rows>
      </Section>
      <Section title={`Deliveries in progress (${deliveries.length})`}>
        <Rows>
          {deliveries.map((delivery) => (
            <WorkRow
              key={delivery.fulfillment_group_id}
              {...link({
                kind: 'DELIVERY',
                id: delivery.fulfillment_group_id,
                orderId: delivery.order_id,
              })}
              title={`Order ${delivery.order_id}`}
              state={delivery.state}
              tone="neutral"
              line={deliveryLine(delivery, generated_at)}
            />
          ))}
        </Rows>
      </Section>
    </Stack>
  );
}

/** An empty list has no frame: its title says that there are none. */
const Rows = ({ children }: { children: ReactNode[] }) =>
  children.length > 0 && <ListGroup>{children}</ListGroup>;

interface RowProps {
  selected: boolean;
  onPress: () => void;
  title: string;
  state: string;
  tone: Tone;
  line: string;
}

const WorkRow = ({ selected, onPress, title, state, tone, line }: RowProps) => (
  <QueueRow selected={selected} onPress={onPress} needsAttention={tone === 'alert'}>
    <Row wrap gap={1} justify="space-between">
      <ThemedText variant="subheading">{title}</ThemedText>
      <Badge tone={tone}>{state}</Badge>
    </Row>
    <ThemedText variant="bodySmall" tone="muted">
      {line}
    </ThemedText>
  </QueueRow>
);
