/*
 * Plans runs in which one tricycle collects waiting parcels and brings them to stations. Parcels
 * come from a pool that is computed on each request from the world's legs and the planned runs, so
 * planning a run takes its legs out of the pool without marking them. Creating a run checks the
 * choice against that pool, gives the parcels to the rider if one is named, and stores the run.
 * Cancelling takes the parcels back from the rider and sets the legs free.
 */
import type {
  BatchPoolLeg,
  BatchTrip,
  NewBatchTrip,
} from '../../../../operations-app/api/network/pudoRuns';
import { type Area, bodyOf } from '../../area';
import { DELIVERY_PARTNERS, type DeliveryPartnerId } from '../../data/marketplace';
import { CITIES } from '../../data/places';
import { refuse } from '../../refusal';
import { giveParcelTo, parcelIn } from '../../world/parcels';

interface Run extends BatchTrip {
  cityId: string;
  legIds: string[];
}

const RUNS: Run[] = [
  {
    batchTripId: '5e0c71d9-run',
    cityId: 'kampala',
    status: 'IN_PROGRESS',
    stops: ['Kisenyi Hardware', 'Ntinda Shoe House', 'Ntinda Corner Shop'],
    legIds: [],
  },
  {
    batchTripId: '91b7aa40-run',
    cityId: 'jinja',
    status: 'COMPLETED',
    stops: ['Jinja Phone Centre', 'Walukuba Bookshop'],
    legIds: [],
  },
];

function tricycleIn(cityId: string, riderId: string): DeliveryPartnerId {
  // The partner, the city and the vehicle have to match together, so a tricycle driver of another
  // city is refused like an unknown id.
  const known = Object.entries(DELIVERY_PARTNERS).some(
    ([id, { city, vehicle }]) => id === riderId && city === cityId && vehicle === 'TRICYCLE',
  );
  if (!known) refuse(400, `"${riderId}" drives no tricycle in this city.`);
  return riderId as DeliveryPartnerId;
}

/** Runs in which one tricycle brings parcels of several merchants to their stations. */
export const pudoRuns: Area = (app, world) => {
  // The runs are copied because cancelling writes to their status, which would otherwise change
  // the shared constant. The copy is shallow, so stops and legIds must be replaced and not changed
  // in place.
  const runs = RUNS.map((run) => ({ ...run }));
  // Only planned runs hold their legs. Once a run is CANCELLED, its legs can appear in the pool
  // again.
  const isPlanned = (legId: string) =>
    runs.some(({ status, legIds }) => status === 'PLANNED' && legIds.includes(legId));

  // A leg is free when it is still at the merchant, in no planned run, bound for a station in this
  // city, and its parcel waits for a rider. The parcel's state matters too, because a rider may
  // have been assigned outside a run.
  const poolOf = (cityId: string) =>
    world.stations.legs
      .filter(({ id, where }) => where === 'AT_MERCHANT' && !isPlanned(id))
      .map((leg) => ({
        leg,
        delivery: parcelIn(world, leg.groupId),
        station: world.stations.find(leg.stationId),
      }))
      .filter(
        ({ delivery, station }) =>
          station.city === cityId && delivery.parcel.state === 'AWAITING_RIDER_ASSIGNMENT',
      );

  app.get('/operations/pudo-batch-trips/pool', (c) =>
    c.json(
      poolOf(c.req.query('cityId') ?? '').map(
        ({ leg, delivery, station }): BatchPoolLeg => ({
          legId: leg.id,
          orderId: delivery.order.order.order_id,
          stationName: station.operator,
          referenceCode: leg.groupId.replace('group', 'P'),
        }),
      ),
    ),
  );

  app.get('/operations/pudo-batch-trips', (c) => {
    const cityId = c.req.query('cityId');
    const shown = runs.filter((run) => !cityId || run.cityId === cityId);
    return c.json(
      shown.map(({ batchTripId, status, stops }): BatchTrip => ({ batchTripId, status, stops })),
    );
  });

  app.post('/operations/pudo-batch-trips', async (c) => {
    // The rider may be left out. The run is then planned and holds its legs, but no parcel is
    // assigned.
    const { cityId = '', legIds = [], riderId } = await bodyOf<NewBatchTrip>(c);
    if (!Object.hasOwn(CITIES, cityId)) return refuse(404, `There is no city "${cityId}".`);
    const chosen = poolOf(cityId).filter(({ leg }) => legIds.includes(leg.id));
    // Every leg asked for must still be in the pool: three sent and two found is refused as a
    // whole. An empty list is refused too, and so is a leg named twice, since it is found once but
    // counted twice.
    if (!chosen.length || chosen.length < legIds.length) {
      return refuse(409, 'A parcel of this run is on its way already.');
    }
    const rider = riderId && tricycleIn(cityId, riderId);
    if (rider) {
      // This comes before the loop, so a suspended account is refused before any parcel has
      // changed hands.
      if (world.partnerAccounts.isSuspended(rider)) refuse(409, 'This account is suspended.');
      for (const { delivery } of chosen) {
        const event = `${DELIVERY_PARTNERS[rider].name} assigned for a PUDO run`;
        giveParcelTo(rider, delivery, { event, actor: c.var.person.name });
      }
    }
    // Merchant and station alternate for each parcel, and the Set below keeps the first mention of
    // a name. Two merchants with the same station, A, S, B, S, become A, S, B.
    const stops = chosen.flatMap(({ delivery, station }) => [
      delivery.line.merchant.name,
      station.operator,
    ]);
    const batchTripId = crypto.randomUUID();
    runs.unshift({ batchTripId, cityId, status: 'PLANNED', stops: [...new Set(stops)], legIds });
    return c.json({ batchTripId });
  });

  app.post('/operations/pudo-batch-trips/:id/cancel', (c) => {
    const run = runs.find(({ batchTripId }) => batchTripId === c.req.param('id'));
    // An unknown id gets the same refusal, because the status of a missing run is undefined. So
    // does a second attempt to cancel.
    if (run?.status !== 'PLANNED') return refuse(409, 'This run has begun already.');
    for (const { groupId } of world.stations.legs.filter(({ id }) => run.legIds.includes(id))) {
      const delivery = parcelIn(world, groupId);
      // A run planned without a rider has nobody to take these parcels from.
      if (!delivery.parcel.rider) continue;
      giveParcelTo(null, delivery, { event: 'PUDO run cancelled', actor: c.var.person.name });
    }
    run.status = 'CANCELLED';
    return c.json({});
  });
};
