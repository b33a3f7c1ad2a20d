/*
 * Answers one request with all that the live map draws: agents, parcels in progress, pickup points
 * and the areas of service. Everything is worked out from the shared world at the moment of
 * asking, and nothing is stored or changed. Two tests made per request narrow the lists: `isHere`
 * keeps to the person's area, and `inSight` keeps to the edges of the visible map. The service
 * areas pass only the first.
 */
import type {
  LiveMapAnswer,
  MapAgent,
  MapBounds,
  MapDelivery,
  MapPosition,
  MapPudo,
  ServiceArea,
} from '../../../../operations-app/api/liveMap/liveMap';
import { timeAgo } from '../../ago';
import type { Area } from '../../area';
import { COLLECTION_POINT_PLACES, WARD_CENTRES } from '../../data/mapPlaces';
import { DELIVERY_PARTNERS, MERCHANTS } from '../../data/marketplace';
import { CITIES, type CityId, wardsOf } from '../../data/places';
import { agentIdOf, fleetIn, isOnTheWay, jobsOf, type Rider } from '../../world/fleet';
import { inAreaOf } from '../../world/orders';
import { allParcels, type OrderParcel } from '../../world/parcels';
import type { PointRecord } from '../../world/stations';

/**
 * Any location state other than CURRENT counts as stale. A rider without a position gets no time
 * of update either, and being available here means nothing more than being on shift.
 */
const agentOf = (rider: Rider): MapAgent => ({
  agent_id: agentIdOf(rider.id),
  name: rider.name,
  position: rider.at,
  location_state: rider.location,
  stale: rider.location !== 'CURRENT',
  location_updated_at: rider.at && timeAgo(rider.positionMinutesAgo),
  active_deliveries: jobsOf(rider).length,
  available: rider.isOnShift,
  on_shift: rider.isOnShift,
  status: 'ACTIVE',
});

/**
 * Counts a parcel from its wait for a rider until it is no longer on the way.
 */
const isInProgress = ({ parcel }: OrderParcel) =>
  ['AWAITING_RIDER_ASSIGNMENT', 'RIDER_ASSIGNED'].includes(parcel.state) || isOnTheWay(parcel);

function deliveryOf({ order, line, parcel }: OrderParcel): MapDelivery {
  const { fulfillment_group_id, state, state_entered_at, rider } = parcel;
  // The rider's position is looked up by id among the delivery partners. A parcel without a rider,
  // or with one who is not listed there, gets a null position.
  const carrier = rider && DELIVERY_PARTNERS[rider.id as keyof typeof DELIVERY_PARTNERS];
  return {
    fulfillment_group_id,
    order_id: order.order.order_id,
    state,
    state_entered_at,
    merchant_id: line.merchant.id,
    merchant_name: line.merchant.name,
    pickup: MERCHANTS[line.merchant.id].at,
    dropoff: WARD_CENTRES[order.customer.delivery_ward ?? ''] ?? null,
    rider_position: carrier?.at ?? null,
    rider_id: rider?.id ?? null,
    rider_agent_id: rider ? agentIdOf(rider.id) : null,
    rider_name: rider?.name ?? null,
  };
}

/** The edges around the merchants of a ward. */
function boundsOf(cityId: CityId, ward: string): MapBounds | null {
  // The ward is matched by its name, not its id. Without merchants there are no edges, since
  // Math.max of nothing would give -Infinity. A single merchant gives edges without any extent,
  // with north equal to south.
  const places = Object.values(MERCHANTS).filter((one) => one.city === cityId && one.ward === ward);
  if (!places.length) return null;
  const [lats, lngs] = [places.map(({ at }) => at.lat), places.map(({ at }) => at.lng)];
  return {
    north: Math.max(...lats),
    south: Math.min(...lats),
    east: Math.max(...lngs),
    west: Math.min(...lngs),
  };
}

const serviceAreas = (cityId: CityId): ServiceArea[] =>
  wardsOf(cityId).map(({ id, name }) => ({
    ward_id: id,
    name,
    city: CITIES[cityId].name,
    bounds: boundsOf(cityId, name),
  }));

/**
 * `kind` separates the two sorts of points that share one list. An ACTIVE point with 0 free slots
 * is shown as FULL, while a point in another status keeps it whatever its slots.
 */
const pudosOf = (
  points: readonly PointRecord[],
  kind: string,
  isHere: (place: { cityId: string }) => boolean,
): MapPudo[] =>
  points
    .filter(({ type, city }) => type === kind && isHere({ cityId: city }))
    .map(({ id, operator, freeSlots, status }) => ({
      id,
      name: operator,
      position: COLLECTION_POINT_PLACES[id],
      status: status === 'ACTIVE' && !freeSlots ? 'FULL' : status,
    }));

/** Everything lies in sight when no edges are asked for. */
const sightOf = ({ north, south, east, west }: Record<string, string>) => {
  // Only `north` decides whether edges were given, so the four must be sent together: a missing
  // one becomes NaN, and then nothing is in sight.
  if (!north) return () => true;
  // The edges themselves count as inside: between south -7 and north -6, a latitude of -6 is still
  // in sight. Something without a position is hidden once edges are given, but is listed when none
  // are.
  return (at?: MapPosition | null): boolean =>
    !!at &&
    at.lat <= Number(north) &&
    at.lat >= Number(south) &&
    at.lng <= Number(east) &&
    at.lng >= Number(west);
};

/** Where the work of the moment stands. */
export const liveMap: Area = (app, world) => {
  app.get('/operations/network/live-map', (c) => {
    const isHere = inAreaOf(c.var.person);
    const inSight = sightOf(c.req.query());
    // Deliveries are mapped before the test of sight because it needs their three positions. One
    // of them in sight is enough, so a parcel stays on the map when only its rider or its
    // destination is visible.
    return c.json<LiveMapAnswer>({
      generated_at: new Date().toISOString(),
      agents: fleetIn(world)
        .filter(({ city, at }) => isHere({ cityId: city }) && inSight(at))
        .map(agentOf),
      deliveries: allParcels(world)
        .filter((delivery) => isHere(delivery.order) && isInProgress(delivery))
        .map(deliveryOf)
        .filter(({ pickup, dropoff, rider_position }) =>
          [pickup, dropoff, rider_position].some(inSight),
        ),
      pudos: pudosOf(world.stations.points, 'PUDO', isHere).filter(({ position }) =>
        inSight(position),
      ),
      pudo_stations: pudosOf(world.stations.points, 'PUDO_STATION', isHere).filter(({ position }) =>
        inSight(position),
      ),
      service_areas: (Object.keys(CITIES) as CityId[])
        .filter((cityId) => isHere({ cityId }))
        .flatMap(serviceAreas),
    });
  });
};
