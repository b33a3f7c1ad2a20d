import { Badge, Card, ListGroup, Row, Section, ThemedText } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import type { LiveMapAnswer, MapAgent, MapDelivery } from '../../api/deliveryNetwork';
import { QueueRow } from '../../desk-kit/layout/QueueRow';
import { StateLine } from '../../desk-kit/layout/StateLine';
import { since } from '../../desk-kit/words';
import { partnerLine, partnerLocation, partnerName, partnerTone } from './partners';
import { isSameEntity } from './shared/buildLiveMapModel';
import type { MapEntity } from './shared/liveMapModel';

interface WorkProps {
  of: LiveMapAnswer;
  /** Those that pass the filter. */
  partners: readonly MapAgent[];
  selected: MapEntity | undefined;
  onSelect: (entity: MapEntity) => void;
}

/** The delivery partners and what is being delivered; a row selects as its marker does. */
export function WorkLists({ of: answer, partners, selected, onSelect }: WorkProps) {
  const { generated_at, agents, deliveries } = answer;
  const link = (entity: MapEntity) => ({
    selected: isSameEntity(selected, entity),
    onPress: () => onSelect(entity),
  });
  return (
    <>
      <Section title={`Delivery Partners (${partners.length} of ${agents.length})`}>
        <ListGroup>
          {partners.map((partner) => (
            <QueueRow
              key={partner.agent_id}
              {...link({ kind: 'RIDER', id: partner.agent_id })}
              needsAttention={partnerTone(partner) === 'alert'}
            >
              <Row gap={2} justify="space-between">
                <ThemedText variant="bodySmall" style={styles.words}>
                  <ThemedText variant="subheading">{partnerName(partner)}</ThemedText>
                  {` · ${partnerLine(partner, generated_at)}`}
                </ThemedText>
                <Badge tone={partnerTone(partner)}>{partnerLocation(partner)}</Badge>
              </Row>
            </QueueRow>
          ))}
        </ListGroup>
      </Section>
      <Section title={`Deliveries in progress (${deliveries.length})`}>
        <ListGroup>
          {deliveries.map((delivery) => (
            <QueueRow
              key={delivery.fulfillment_group_id}
              {...link({
                kind: 'DELIVERY',
                id: delivery.fulfillment_group_id,
                orderId: delivery.order_id,
              })}
              needsAttention={false}
            >
              <Row gap={2} justify="space-between">
                <ThemedText variant="bodySmall" style={styles.words}>
                  <ThemedText variant="subheading">{`Order ${delivery.order_id}`}</ThemedText>
                  {` · ${wayWords(delivery)} · ${timeInState(delivery, generated_at)} in state`}
                </ThemedText>
                <Badge>{delivery.state}</Badge>
              </Row>
            </QueueRow>
          ))}
        </ListGroup>
      </Section>
    </>
  );
}

export const carrierOf = ({ rider_name, rider_id }: MapDelivery): string =>
  rider_name || rider_id || 'unassigned';

export const timeInState = ({ state_entered_at }: MapDelivery, generatedAt: string): string =>
  since(state_entered_at, Date.parse(generatedAt));

const wayWords = (delivery: MapDelivery) =>
  `${delivery.merchant_name || delivery.merchant_id} → ${carrierOf(delivery)} → customer`;

/** The places that the work goes through. */
export const PlaceLists = ({
  of: { pudos, pudo_stations, service_areas },
}: {
  of: LiveMapAnswer;
}) => (
  <>
    <Card>
      <Section title="PUDOs">
        {[
          ...pudos.map((pudo) => ({ ...pudo, key: `transfer ${pudo.id}` })),
          ...pudo_stations.map((pudo) => ({ ...pudo, key: `station ${pudo.id}` })),
        ].map(({ key, name, status }) => (
          <StateLine key={key} state={status} tone="neutral">
            {`PUDO: ${name}`}
          </StateLine>
        ))}
      </Section>
    </Card>
    <Card>
      <Section
        title="Service areas"
        description="No boundary polygons exist yet; the map shows each ward's extent from its merchants' locations."
      >
        {service_areas.map(({ ward_id, name, city, bounds }) => (
          <ThemedText key={ward_id} variant="bodySmall">
            {name + (city ? `, ${city}` : '') + (bounds ? '' : ' (no located merchants)')}
          </ThemedText>
        ))}
      </Section>
    </Card>
  </>
);

const styles = StyleSheet.create({ words: { flexShrink: 1 } });
