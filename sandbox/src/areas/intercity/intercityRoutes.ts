/*
 * Serves the routes and the parcels booked between cities, and handles changes to both. Routes
 * live in the world's own array and are changed in place, while carriers sit in a map filled from
 * CARRIERS. A booking names a schedule; its collection points give the two cities, these select
 * the route, and the route's partners are the ones who may carry the parcel. The same lookup fills
 * the choices in the list and checks a reassignment, so the two agree.
 */
import type { Hono } from 'hono';
import type {
  CityPair,
  IntercityParcel,
  IntercityRoute,
  IntercityRouteList,
} from '../../../../operations-app/api/intercity/intercityRoutes';
import type { RebookingEntry } from '../../../../operations-app/api/logistics/logistics';
import { type Asking, bodyOf } from '../../area';
import { COLLECTION_POINTS, type CollectionPointId } from '../../data/collectionPoints';
import { CARRIERS, LEFT } from '../../data/intercity';
import { DELIVERY_PARTNERS, type DeliveryPartnerId } from '../../data/marketplace';
import { CITIES, type CityId } from '../../data/places';
import { demandReason } from '../../demandReason';
import { refuse } from '../../refusal';
import { inAreaOf, orderIn } from '../../world/orders';
import type { Person } from '../../world/people';
import type { World } from '../../world/world';
import type { Departures } from '../logistics/intercityDepartures';

/**
 * One of the two modules is enough. Only a CITY scope shuts their holder out, so someone without
 * any scope passes.
 */
const mayEditRoutes = ({ profile: { modules = [], scope } }: Person): boolean =>
  scope?.level !== 'CITY' &&
  ['DELIVERY_PARTNERS', 'PUDO_PARTNERS'].some((module) => modules.some((own) => own === module));

/** Which directions between cities are served, and who carries the parcels that are booked on them. */
export function intercityRoutes(
  app: Hono<Asking>,
  world: Pick<World, 'orders' | 'intercityRoutes'>,
  { bookings, scheduleIn }: Departures,
) {
  const routes = world.intercityRoutes;
  // A copy by booking id: setting or deleting here leaves CARRIERS as it was. A booking without an
  // entry has no carrier.
  const carriers = new Map(Object.entries(CARRIERS));

  const pudosIn = (cityId: CityId, side: string) =>
    Object.values(COLLECTION_POINTS)
      .filter(({ city, type }) => city === cityId && type === 'PUDO')
      .map(({ operator }) => ({ name: operator, side }));
  const rowOf = ({
    id,
    origin,
    destination,
    ...route
  }: (typeof routes)[number]): IntercityRoute => ({
    routeId: id,
    originCityId: origin,
    originCityName: CITIES[origin].name,
    destinationCityId: destination,
    destinationCityName: CITIES[destination].name,
    status: route.status,
    pudos: [...pudosIn(origin, 'ORIGIN'), ...pudosIn(destination, 'DESTINATION')],
    deliveryPartners: route.partners.map((id) => ({ name: DELIVERY_PARTNERS[id].name })),
  });

  app.get('/operations/intercity/routes', (c) =>
    c.json<IntercityRouteList>({
      canEditRoutes: mayEditRoutes(c.var.person),
      routes: routes.map(rowOf),
    }),
  );

  app.post('/operations/intercity/routes', async (c) => {
    const { originCityId, destinationCityId, ...sent } = await bodyOf<
      CityPair & { reason: string }
    >(c);
    if (!mayEditRoutes(c.var.person)) return refuse(403, 'Only a national officer can do this.');
    demandReason(sent.reason);
    // Object.hasOwn accepts only the listed cities; a plain lookup would also find inherited names
    // such as toString. The cast below holds only because refuse doesn't return.
    const [origin, destination] = [originCityId, destinationCityId].map((id) =>
      id && Object.hasOwn(CITIES, id) ? (id as CityId) : refuse(400, 'Choose two cities.'),
    ) as [CityId, CityId];
    if (origin === destination) return refuse(400, 'Choose two cities.');
    // A route is one direction, so the way back between the same cities is a route of its own and
    // no duplicate.
    if (routes.some((one) => one.origin === origin && one.destination === destination)) {
      return refuse(409, 'This route exists already.');
    }
    const id = `route-${routes.length + 1}`;
    // It starts without partners, so parcels in this direction have nobody eligible until some are
    // added.
    routes.push({ id, origin, destination, status: 'ACTIVE', partners: [] });
    return c.json({});
  });

  app.post('/operations/intercity/routes/:id/status', async (c) => {
    const { status, ...sent } = await bodyOf<{ status: 'ACTIVE' | 'PAUSED'; reason: string }>(c);
    if (!mayEditRoutes(c.var.person)) return refuse(403, 'Only a national officer can do this.');
    demandReason(sent.reason);
    const route = routes.find(({ id }) => id === c.req.param('id'));
    if (!route) return refuse(404, 'This route does not exist.');
    // A missing status is refused before the assignment takes place, so the route keeps its old
    // one.
    route.status = status ?? refuse(400, 'Say what it turns to.');
    return c.json({});
  });

  const journeyOf = ({ schedule_id }: RebookingEntry) => {
    const schedule = scheduleIn(schedule_id);
    const from = COLLECTION_POINTS[schedule.origin_pudo_id as CollectionPointId];
    const to = COLLECTION_POINTS[schedule.destination_pudo_id as CollectionPointId];
    return { schedule, from, to };
  };
  // Matches the direction exactly; without such a route nobody may carry the booking.
  const partnersFor = (booking: RebookingEntry): DeliveryPartnerId[] => {
    const { from, to } = journeyOf(booking);
    const route = routes.find(
      ({ origin, destination }) => origin === from.city && destination === to.city,
    );
    return route?.partners ?? [];
  };
  // The order decides: a booking that needs action says so even if it has left, and one that has
  // left is IN_TRANSIT even if it has a carrier. ACCEPTED and BOOKED differ only in whether a
  // carrier is set.
  const statusOf = ({ booking_id, action_reason }: RebookingEntry): string => {
    if (action_reason) return 'ACTION_REQUIRED';
    if (LEFT.includes(booking_id)) return 'IN_TRANSIT';
    return carriers.has(booking_id) ? 'ACCEPTED' : 'BOOKED';
  };
  const parcelOf = (booking: RebookingEntry): IntercityParcel => {
    const { booking_id: bookingId, order_id, departure_date } = booking;
    const { schedule, from, to } = journeyOf(booking);
    const carrier = carriers.get(bookingId);
    // canReassign repeats the LEFT test of the reassign route. Keep both alike, or the list offers
    // what the route refuses.
    return {
      bookingId,
      orderNumber: orderIn(world, order_id).order.order_number ?? order_id,
      originCityName: CITIES[from.city].name,
      destinationCityName: CITIES[to.city].name,
      status: statusOf(booking),
      originPudo: from.operator,
      destinationPudo: to.operator,
      departureDate: departure_date,
      departureTime: schedule.departure_time,
      carrierName: carrier ? DELIVERY_PARTNERS[carrier.riderId].name : null,
      carrierRiderId: carrier?.riderId ?? null,
      assignedByWorker: carrier?.byWorker ?? false,
      canReassign: !LEFT.includes(bookingId),
      eligible: partnersFor(booking).map((riderId) => ({
        riderId,
        name: DELIVERY_PARTNERS[riderId].name,
      })),
    };
  };

  app.get('/operations/intercity/parcels', (c) => {
    const here = (cityId: CityId) => inAreaOf(c.var.person)({ cityId });
    // Either end counts, so a parcel shows to workers of the city it leaves and of the city it
    // goes to.
    const own = bookings.filter((booking) => {
      const { from, to } = journeyOf(booking);
      return here(from.city) || here(to.city);
    });
    return c.json(own.map(parcelOf));
  });

  app.post('/operations/intercity/parcels/:id/reassign', async (c) => {
    const { riderId, ...sent } = await bodyOf<{ riderId: string | null; reason: string }>(c);
    demandReason(sent.reason);
    const booking = bookings.find(({ booking_id }) => booking_id === c.req.param('id'));
    if (!booking) return refuse(404, 'This booking does not exist.');
    if (LEFT.includes(booking.booking_id)) return refuse(409, 'This parcel has left already.');
    // Only an explicit null takes the carrier away, which turns ACCEPTED back into BOOKED. A
    // missing riderId goes on to the search below, matches no partner and gets the 409.
    if (riderId === null) {
      carriers.delete(booking.booking_id);
      return c.json({});
    }
    const carrier = partnersFor(booking).find((id) => id === riderId);
    if (!carrier) return refuse(409, 'This Delivery Partner does not serve the route.');
    carriers.set(booking.booking_id, { riderId: carrier, byWorker: true });
    return c.json({});
  });
}
