import type { LiveMapAnswer, MapPosition } from '../../api/deliveryNetwork';
import type { AppStackParams } from '../../desk-kit/appStackParams';
import type { MapEntity } from './shared/liveMapModel';

type Focus = Partial<NonNullable<AppStackParams['LiveMap']>>;

/** What an address asks for, where the map has it. An order comes before a delivery partner. */
export function entityInFocus(
  { focusOrderId, focusAgentId }: Focus,
  { deliveries, agents }: LiveMapAnswer,
): MapEntity | undefined {
  if (focusOrderId) {
    const delivery = deliveries.find(({ order_id }) => order_id === focusOrderId);
    return (
      delivery && { kind: 'DELIVERY', id: delivery.fulfillment_group_id, orderId: focusOrderId }
    );
  }
  const partner = agents.find(({ agent_id }) => agent_id === focusAgentId);
  return partner && { kind: 'RIDER', id: partner.agent_id };
}

/** Where to look for it. */
export function positionOf(
  { kind, id }: MapEntity,
  { agents, deliveries, pudos, pudo_stations }: LiveMapAnswer,
): MapPosition | null {
  switch (kind) {
    case 'RIDER':
      return agents.find(({ agent_id }) => agent_id === id)?.position ?? null;
    case 'DELIVERY': {
      const delivery = deliveries.find(({ fulfillment_group_id }) => fulfillment_group_id === id);
      return delivery?.rider_position ?? delivery?.pickup ?? delivery?.dropoff ?? null;
    }
    default: {
      const family = kind === 'PUDO' ? pudo_stations : pudos;
      return family.find((pudo) => pudo.id === id)?.position ?? null;
    }
  }
}
