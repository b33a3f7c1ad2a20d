import type { LiveMapAnswer, MapAgent, MapDelivery, MapPudo } from '../../../api/liveMap/liveMap';
import { joined } from '../../../desk-kit/words';
import type { LiveMapMarker, LiveMapModel, MapEntity } from './liveMapModel';

/** What the map can show or leave out. */
export const MAP_LAYERS = [
  { key: 'RIDER', label: 'Delivery Partners' },
  { key: 'DELIVERY', label: 'Active deliveries' },
  { key: 'PUDO', label: 'PUDOs' },
  { key: 'AREA', label: 'Service areas' },
] as const;

export type MapLayer = (typeof MAP_LAYERS)[number]['key'];

export const ALL_LAYERS: ReadonlySet<MapLayer> = new Set(MAP_LAYERS.map(({ key }) => key));

export const isSameEntity = (one: MapEntity | undefined, other: MapEntity): boolean =>
  one?.kind === other.kind && one.id === other.id;

const pudoMarker =
  (kind: 'PUDO_TRANSFER' | 'PUDO', label: string) =>
  ({ id, name, position }: MapPudo): LiveMapMarker => ({
    key: `pudo-${id}`,
    position,
    label,
    title: `PUDO: ${name}`,
    entity: { kind, id },
  });

const partnerMarkers = ({ agent_id, name, position, stale }: MapAgent): LiveMapMarker[] =>
  position
    ? [
        {
          key: `rider-${agent_id}`,
          position,
          label: 'R',
          title: (name || agent_id) + (stale ? ' (stale)' : ''),
          faded: stale,
          entity: { kind: 'RIDER', id: agent_id },
        },
      ]
    : [];

const entityOf = ({ fulfillment_group_id, order_id }: MapDelivery): MapEntity => ({
  kind: 'DELIVERY',
  id: fulfillment_group_id,
  orderId: order_id,
});

function endsOf(delivery: MapDelivery): LiveMapMarker[] {
  const { fulfillment_group_id: id, pickup, dropoff } = delivery;
  const entity = entityOf(delivery);
  const ends: (LiveMapMarker | null | undefined)[] = [
    pickup && {
      key: `merchant-${id}`,
      position: pickup,
      label: 'S',
      title: `Merchant: ${delivery.merchant_name || delivery.merchant_id}`,
      entity,
    },
    dropoff && {
      key: `drop-${id}`,
      position: dropoff,
      label: 'D',
      title: joined(`Order ${delivery.order_id}`, delivery.state),
      entity,
    },
  ];
  return ends.filter((end) => !!end);
}

function wayOf(delivery: MapDelivery): LiveMapModel['lines'] {
  const { fulfillment_group_id, pickup, rider_position, dropoff } = delivery;
  const path = [pickup, rider_position, dropoff].filter((point) => !!point);
  return path.length < 2
    ? []
    : [{ key: `del-${fulfillment_group_id}`, path, entity: entityOf(delivery) }];
}

/** What a map draws of the answer with these layers on. */
export function buildLiveMapModel(
  answer: LiveMapAnswer,
  layers: ReadonlySet<MapLayer>,
  selected?: MapEntity,
): LiveMapModel {
  const on = <Thing>(layer: MapLayer, things: readonly Thing[]) =>
    layers.has(layer) ? things : [];
  const deliveries = on('DELIVERY', answer.deliveries);
  const markers = [
    ...on('PUDO', answer.pudos).map(pudoMarker('PUDO_TRANSFER', 'H')),
    ...on('PUDO', answer.pudo_stations).map(pudoMarker('PUDO', 'P')),
    ...on('RIDER', answer.agents).flatMap(partnerMarkers),
    ...deliveries.flatMap(endsOf),
  ];
  return {
    markers: markers.map((marker) =>
      isSameEntity(selected, marker.entity) ? { ...marker, highlighted: true } : marker,
    ),
    lines: deliveries.flatMap(wayOf),
    areas: on('AREA', answer.service_areas).flatMap(({ ward_id, bounds }) =>
      bounds ? [{ key: `area-${ward_id}`, bounds }] : [],
    ),
  };
}
