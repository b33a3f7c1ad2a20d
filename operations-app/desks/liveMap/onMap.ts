import type { LiveMapAnswer, MapPosition } from '../../api/liveMap/liveMap';
import type { MapEntity } from './shared/liveMapModel';

type Answer = LiveMapAnswer;

export const partnerIn = ({ agents }: Answer, id: string) =>
  agents.find(({ agent_id }) => agent_id === id);

export const deliveryIn = ({ deliveries }: Answer, id: string) =>
  deliveries.find(({ fulfillment_group_id }) => fulfillment_group_id === id);

export const pudoIn = ({ pudos, pudo_stations }: Answer, { kind, id }: MapEntity) =>
  (kind === 'PUDO' ? pudo_stations : pudos).find((pudo) => pudo.id === id);

function recordOf(entity: MapEntity, answer: Answer) {
  if (entity.kind === 'RIDER') return partnerIn(answer, entity.id);
  return entity.kind === 'DELIVERY' ? deliveryIn(answer, entity.id) : pudoIn(answer, entity);
}

export const isOnMap = (entity: MapEntity, answer: Answer): boolean =>
  recordOf(entity, answer) !== undefined;

/** Where to look for it. */
export function positionOf(entity: MapEntity, answer: Answer): MapPosition | null | undefined {
  const record = recordOf(entity, answer);
  if (!record) return null;
  if (!('fulfillment_group_id' in record)) return record.position;
  return record.rider_position ?? record.pickup ?? record.dropoff;
}
