/*
 * Keeps routes, the vehicles registered on them and the groups of cities in memory, filled from
 * the data when the area is set up. A request that changes something passes demand for right and
 * city, then demandReason, and then makes its change. With canApprove a change counts at once;
 * from another manager it generally waits as a pending status or a request on the route, until a
 * decision route settles it. The groups of cities decide both how far a person's work reaches and
 * which wards and vehicles may share a route.
 */
import type { DeliveryCityChange } from '../../../../operations-app/api/wardRoutes/deliveryCities';
import type {
  RouteDecision,
  RouteVehicle,
  WardRoute,
  WardRoutesData,
  WardRouteWards,
} from '../../../../operations-app/api/wardRoutes/wardRoutes';
import { type Area, bodyOf } from '../../area';
import { DELIVERY_PARTNERS, type DeliveryPartnerId } from '../../data/marketplace';
import { CITIES, type CityId, wardsOf } from '../../data/places';
import { DELIVERY_CITIES, OF_EVERY_CITY, PLATES, WARD_ROUTES } from '../../data/wardRoutes';
import { demandReason } from '../../demandReason';
import { refuse } from '../../refusal';
import { inAreaOf } from '../../world/orders';
import type { Person } from '../../world/people';

const CITY_IDS = Object.keys(CITIES) as CityId[];
const WARDS = CITY_IDS.flatMap(wardsOf);
/**
 * One unknown id refuses the whole list. The order of the ids is kept, and an id given twice
 * appears twice. The routes from the data pass through here too when the area is set up.
 */
const wardsFrom = (ids: readonly string[]) =>
  ids.map((id) => {
    const ward = WARDS.find((one) => one.id === id) ?? refuse(400, 'Choose areas of the city.');
    return { wardId: ward.id, name: ward.name, cityId: ward.cityId };
  });

/**
 * The id is derived from the rider's, so that 'rider-3' would give 'vehicle-3'. A cityId of null
 * stands for a vehicle that may go on routes in every city, and the checks further down let null
 * through.
 */
const vehicleOf = (riderId: DeliveryPartnerId): RouteVehicle => {
  const { name, vehicle, city } = DELIVERY_PARTNERS[riderId];
  return {
    vehicleId: riderId.replace('rider', 'vehicle'),
    riderId,
    type: vehicle,
    plate: PLATES[riderId] ?? null,
    driverName: name,
    cityId: OF_EVERY_CITY.includes(riderId) ? null : city,
  };
};
const VEHICLES = (Object.keys(DELIVERY_PARTNERS) as DeliveryPartnerId[]).map(vehicleOf);

const APPROVERS = ['CEO', 'COUNTRY_CEO', 'CITY_MANAGER'];
/**
 * Whoever may approve may also manage. A person of one city with the module DELIVERY_PARTNERS may
 * manage without approving. Any scope other than CITY counts as national, a missing one too, and
 * the module alone then gives no right to manage. Delivery cities span cities, so a CITY_MANAGER
 * whose scope is one city can't set them, unlike a national DELIVERY_PARTNER_OFFICER.
 */
const rightsOf = ({ profile: { admin, title, modules = [], scope } }: Person) => {
  const canApprove = admin || APPROVERS.includes(title ?? '');
  const isNational = scope?.level !== 'CITY';
  return {
    canApprove,
    // Routes belong to the officer of their city.
    canManage: canApprove || (!isNational && modules.includes('DELIVERY_PARTNERS')),
    canSetDeliveryCities: isNational && (canApprove || title === 'DELIVERY_PARTNER_OFFICER'),
  };
};

/**
 * Minutes that hold for a city until its own setting is stored.
 */
const WIDEN_AFTER = 15;
const LONGEST_WAIT = 240;

/** The routes inside cities, the vehicles on them, and the cities that count as one. */
export const wardRoutes: Area = (app, { stations }) => {
  // Copies, so that renaming a group leaves the imported data alone. The lists of cities inside
  // are still shared, which works because they are replaced as a whole and not changed in place.
  const deliveryCities = DELIVERY_CITIES.map((one) => ({ ...one }));
  const widenAfter = new Map<string, number>();
  // Only counts up, so the id of a registration isn't given out again after its vehicle has left a
  // route.
  let registered = 0;
  const registration = (vehicle: RouteVehicle, status: string) => {
    registered += 1;
    const { vehicleId, type, plate, driverName } = vehicle;
    return {
      registrationId: `registration-${registered}`,
      vehicleId,
      type,
      plate,
      driverName,
      status,
    };
  };
  // A requested edit has the same name and wards as a route, so that approval can assign it onto
  // the route as it is.
  type StoredRoute = Omit<WardRoute, 'requestedEdit'> & {
    requestedEdit: { name: string; wards: ReturnType<typeof wardsFrom> } | null;
  };
  const routes = Object.entries(WARD_ROUTES).map(([routeId, route]): StoredRoute => {
    const { name, city, status, requestedStatus = null, requestedEdit, partners = {} } = route;
    return {
      routeId,
      name,
      cityId: city,
      status,
      requestedStatus,
      requestedEdit: requestedEdit
        ? { name: requestedEdit.name, wards: wardsFrom(requestedEdit.wards) }
        : null,
      wards: wardsFrom(route.wards),
      vehicles: Object.entries(partners).map(([riderId, registrationStatus]) =>
        registration(vehicleOf(riderId as DeliveryPartnerId), registrationStatus),
      ),
    };
  });

  // Null means that the city is in no group. The groups are read at each call, so a changed
  // delivery city counts from the next request on.
  const groupOf = (cityId: string) =>
    deliveryCities.find(({ cityIds }) => cityIds.includes(cityId))?.groupId ?? null;
  // Without the check for null, two cities that are in no group would count as one, as null equals
  // null.
  const together = (one: string, other: string) =>
    one === other || (groupOf(one) !== null && groupOf(one) === groupOf(other));
  /** A city's worker also works in the cities that count as one with it. */
  const isHere = (person: Person) => (cityId: string) =>
    CITY_IDS.some((own) => inAreaOf(person)({ cityId: own }) && together(own, cityId));

  // Leaving out the city checks the right alone. The rights are returned so that a caller can see
  // whether its change counts at once or has to wait.
  const demand = (person: Person, right: keyof ReturnType<typeof rightsOf>, cityId?: string) => {
    if (!rightsOf(person)[right] || (cityId && !isHere(person)(cityId))) {
      refuse(403, 'This is not part of your work.');
    }
    return rightsOf(person);
  };
  const routeIn = (routeId: string) =>
    routes.find((one) => one.routeId === routeId) ?? refuse(404, 'This route does not exist.');
  const vehicleIn = (vehicleId?: string) =>
    VEHICLES.find((one) => one.vehicleId === vehicleId) ??
    refuse(404, 'This vehicle does not exist.');
  // The route is returned too, because the caller needs its city for the check of rights and its
  // list for a removal.
  const registrationIn = (registrationId: string) => {
    const route = routes.find(({ vehicles }) =>
      vehicles.some((one) => one.registrationId === registrationId),
    );
    const found = route?.vehicles.find((one) => one.registrationId === registrationId);
    return route && found ? { route, found } : refuse(404, 'This vehicle is not on the route.');
  };
  // The wards may lie in any city that counts as one with the route's city. If cities A and B
  // share a group, a route of A may take wards of B, but none of an ungrouped C.
  const wardsIn = (cityId: string, wardIds: readonly string[] = []) => {
    const wards = wardsFrom(wardIds);
    if (!wards.length) refuse(400, 'Choose at least one area.');
    if (wards.some((ward) => !together(ward.cityId, cityId))) {
      refuse(400, 'An area lies outside the delivery city of this route.');
    }
    return wards;
  };
  // A name of nothing but spaces is empty after the trim and is refused like a missing one.
  const nameIn = (name = '') => name.trim() || refuse(400, 'Name it.');

  app.get('/operations/ward-routes', (c) => {
    const here = isHere(c.var.person);
    // Includes the cities grouped with the person's own, and the wards, vehicles and routes below
    // follow from it. Someone who reaches every city also gets delivery cities without any city in
    // them, which the test on cityIds would leave out.
    const cities = CITY_IDS.filter(here);
    return c.json<WardRoutesData>({
      ...rightsOf(c.var.person),
      cities: cities.map((cityId) => ({
        cityId,
        name: CITIES[cityId].name,
        deliveryGroupId: groupOf(cityId),
        widenAfterMinutes: widenAfter.get(cityId) ?? WIDEN_AFTER,
        stationHandoverOverdueMinutes: stations.overdueAfter[cityId] ?? null,
      })),
      wards: cities.flatMap(wardsOf).map(({ id, name, cityId }) => ({ wardId: id, name, cityId })),
      vehicles: VEHICLES.filter(({ cityId }) => !cityId || here(cityId)),
      routes: routes.filter(({ cityId }) => here(cityId)),
      deliveryCities: deliveryCities.filter(
        ({ cityIds }) => cities.length === CITY_IDS.length || cityIds.some(here),
      ),
    });
  });

  app.post('/operations/ward-routes', async (c) => {
    const sent = await bodyOf<WardRouteWards & { cityId: string }>(c);
    const cityId = sent.cityId ?? refuse(400, 'Choose a city.');
    const { canApprove } = demand(c.var.person, 'canManage', cityId);
    demandReason(sent.reason);
    // Name and wards are checked while the object is built, before the push, so a refusal stores
    // nothing. Rejected routes stay in the list, so its length keeps growing and so does the
    // number: after four routes comes ward-route-5.
    routes.push({
      routeId: `ward-route-${routes.length + 1}`,
      name: nameIn(sent.name),
      cityId,
      status: canApprove ? 'ACTIVE' : 'PENDING',
      requestedStatus: null,
      requestedEdit: null,
      wards: wardsIn(cityId, sent.wardIds),
      vehicles: [],
    });
    return c.json({});
  });

  app.put('/operations/ward-routes/settings/:cityId', async (c) => {
    const cityId = c.req.param('cityId');
    const sent = await bodyOf<{ widenAfterMinutes: number; reason: string }>(c);
    demand(c.var.person, 'canApprove', cityId);
    demandReason(sent.reason);
    const { widenAfterMinutes = 0 } = sent;
    // The limit itself is allowed: 240 passes and 241 is refused.
    if (widenAfterMinutes > LONGEST_WAIT) refuse(400, `Choose at most ${LONGEST_WAIT} minutes.`);
    widenAfter.set(cityId, widenAfterMinutes);
    return c.json({});
  });

  app.put('/operations/ward-routes/station-overdue/:cityId', async (c) => {
    const cityId = c.req.param('cityId');
    // Minutes that are missing or null both mean that there is no alert.
    const { minutes = null, ...sent } = await bodyOf<{ minutes: number | null; reason: string }>(c);
    demand(c.var.person, 'canApprove', cityId);
    demandReason(sent.reason);
    if (minutes === 0) refuse(400, 'Choose at least one minute, or leave it empty for no alert.');
    // Written to the stations of the world and not to a map of this area, so other code that reads
    // the stations sees it too.
    stations.overdueAfter[cityId as CityId] = minutes;
    return c.json({});
  });

  app.put('/operations/ward-routes/:id/wards', async (c) => {
    const route = routeIn(c.req.param('id'));
    const sent = await bodyOf<WardRouteWards>(c);
    const { canApprove } = demand(c.var.person, 'canManage', route.cityId);
    demandReason(sent.reason);
    if (route.status === 'REJECTED') refuse(409, 'This route was not approved.');
    // Both checks run before the route is touched, so a bad name or ward leaves it unchanged.
    const change = { name: nameIn(sent.name), wards: wardsIn(route.cityId, sent.wardIds) };
    // A pending route still has its approval ahead, so an edit can go straight into it. An
    // approver's edit also clears a request that was waiting.
    if (canApprove || route.status === 'PENDING') {
      Object.assign(route, change, { requestedEdit: null });
    } else {
      // The route keeps its present name and wards until the decision. A second request replaces
      // the first.
      route.requestedEdit = change;
    }
    return c.json({});
  });

  app.post('/operations/ward-routes/:id/status', async (c) => {
    const route = routeIn(c.req.param('id'));
    const sent = await bodyOf<{ status: 'ACTIVE' | 'PAUSED'; reason: string }>(c);
    const { canApprove } = demand(c.var.person, 'canManage', route.cityId);
    demandReason(sent.reason);
    const status = sent.status ?? refuse(400, 'Say what it turns to.');
    // Keeps a pending or rejected route from being turned on here, past its decision.
    if (!['ACTIVE', 'PAUSED'].includes(route.status)) refuse(409, 'This route is not in use.');
    // An approver's choice drops a waiting request, so that it can't be approved later and undo
    // this.
    if (canApprove) Object.assign(route, { status, requestedStatus: null });
    else route.requestedStatus = status;
    return c.json({});
  });

  app.post('/operations/ward-routes/:id/decision', async (c) => {
    const route = routeIn(c.req.param('id'));
    const { approve = false, ...sent } = await bodyOf<RouteDecision>(c);
    demand(c.var.person, 'canApprove', route.cityId);
    demandReason(sent.reason);
    // Read before the writes, so that the steps below go by what was waiting and not by what was
    // just set.
    const { status, requestedStatus, requestedEdit } = route;
    if (status !== 'PENDING' && !requestedStatus && !requestedEdit) {
      refuse(409, 'Nothing waits for approval on this route.');
    }
    // One answer settles all that waits on the route. For an ACTIVE route with a request for
    // PAUSED and another for new wards, approval applies both, and a refusal leaves the route as
    // it was.
    if (status === 'PENDING') route.status = approve ? 'ACTIVE' : 'REJECTED';
    if (approve && requestedStatus) route.status = requestedStatus;
    if (approve && requestedEdit) Object.assign(route, requestedEdit);
    // Cleared after a refusal as well, or the same request would go on waiting.
    Object.assign(route, { requestedStatus: null, requestedEdit: null });
    return c.json({});
  });

  const register = (route: StoredRoute, vehicle: RouteVehicle, canApprove: boolean) => {
    if (vehicle.cityId && !together(vehicle.cityId, route.cityId)) {
      refuse(409, 'This vehicle works in another city.');
    }
    const status = canApprove ? 'ACTIVE' : 'PENDING';
    // A vehicle has one registration for each route, so an earlier one is used again and keeps its
    // id. Adding a vehicle that waits for removal takes that request back and needs no approval,
    // while a rejected one starts again as PENDING or, for an approver, as ACTIVE.
    const earlier = route.vehicles.find(({ vehicleId }) => vehicleId === vehicle.vehicleId);
    if (earlier) earlier.status = earlier.status === 'REMOVAL_PENDING' ? 'ACTIVE' : status;
    else route.vehicles.push(registration(vehicle, status));
  };
  const takeOff = (route: StoredRoute, registrationId: string, canApprove: boolean) => {
    const found = route.vehicles.find((one) => one.registrationId === registrationId);
    // Without the right to approve, an ACTIVE vehicle is only marked and stays on the route until
    // the decision. An approver takes it off at once, and a PENDING one can be withdrawn without a
    // decision.
    if (found?.status === 'ACTIVE' && !canApprove) found.status = 'REMOVAL_PENDING';
    else route.vehicles = route.vehicles.filter((one) => one !== found);
  };

  app.post('/operations/ward-routes/:id/vehicles', async (c) => {
    const route = routeIn(c.req.param('id'));
    const sent = await bodyOf<{ vehicleId: string; reason: string }>(c);
    const { canApprove } = demand(c.var.person, 'canManage', route.cityId);
    demandReason(sent.reason);
    const vehicle = vehicleIn(sent.vehicleId);
    // Any registration counts here, even a rejected one. So register only finds an earlier one
    // when it is called from the route that sets all the routes of a vehicle.
    if (route.vehicles.some(({ vehicleId }) => vehicleId === vehicle.vehicleId)) {
      refuse(409, 'This vehicle is on the route already.');
    }
    register(route, vehicle, canApprove);
    return c.json({});
  });

  app.post('/operations/ward-route-vehicles/:id/remove', async (c) => {
    const { route, found } = registrationIn(c.req.param('id'));
    const { canApprove } = demand(c.var.person, 'canManage', route.cityId);
    demandReason((await bodyOf<{ reason: string }>(c)).reason);
    takeOff(route, found.registrationId, canApprove);
    return c.json({});
  });

  app.post('/operations/ward-route-vehicles/:id/decision', async (c) => {
    const { route, found } = registrationIn(c.req.param('id'));
    const { approve = false, ...sent } = await bodyOf<RouteDecision>(c);
    demand(c.var.person, 'canApprove', route.cityId);
    demandReason(sent.reason);
    if (found.status === 'ACTIVE') refuse(409, 'Nothing waits for approval on this vehicle.');
    // Approval means the opposite for a removal: it takes the vehicle off. A refused removal and
    // an approved addition both end as ACTIVE, and a refused addition ends as REJECTED.
    const leaves = found.status === 'REMOVAL_PENDING';
    if (leaves && approve) takeOff(route, found.registrationId, true);
    else found.status = leaves || approve ? 'ACTIVE' : 'REJECTED';
    return c.json({});
  });

  app.put('/operations/vehicles/:id/ward-routes', async (c) => {
    const vehicle = vehicleIn(c.req.param('id'));
    const { routeIds = [], ...sent } = await bodyOf<{ routeIds: string[]; reason: string }>(c);
    // For a vehicle of every city only the right is checked here; the loop below then keeps to
    // routes in the person's own cities.
    const { canApprove } = demand(c.var.person, 'canManage', vehicle.cityId ?? undefined);
    demandReason(sent.reason);
    let changes = 0;
    // Routes elsewhere stay as they are: the worker hasn't seen them.
    for (const route of routes.filter(({ cityId }) => isHere(c.var.person)(cityId))) {
      const now = route.vehicles.find(({ vehicleId }) => vehicleId === vehicle.vehicleId);
      // A vehicle that is about to leave or was rejected counts as off, so naming the route
      // registers it again and leaving the route out changes nothing. A pending one counts as on.
      const isOn = now && !['REMOVAL_PENDING', 'REJECTED'].includes(now.status);
      // Only differences are acted on. A vehicle on routes 1 and 2 that is sent with 2 and 3 is
      // taken off 1, left alone on 2 and registered on 3, which makes two changes.
      if (routeIds.includes(route.routeId) === Boolean(isOn)) continue;
      changes += 1;
      if (now && isOn) takeOff(route, now.registrationId, canApprove);
      else register(route, vehicle, canApprove);
    }
    return c.json({ waitingForApproval: changes > 0 && !canApprove });
  });

  app.put('/operations/delivery-cities', async (c) => {
    const sent = await bodyOf<DeliveryCityChange>(c);
    // No city is given, so the right alone decides; it is limited to national people already.
    demand(c.var.person, 'canSetDeliveryCities');
    demandReason(sent.reason);
    const { groupId, cityIds = [] } = sent;
    const name = nameIn(sent.name);
    // A city is free if it is in no group or in the very group that is being changed. This keeps
    // each city in one group at most, which groupOf needs, as it stops at the first that it finds.
    const taken = cityIds.find((cityId) => ![null, groupId].includes(groupOf(cityId)));
    if (taken) refuse(409, `${CITIES[taken as CityId].name} belongs to another delivery city.`);
    if (groupId) {
      const group = deliveryCities.find((one) => one.groupId === groupId);
      if (!group) return refuse(404, 'This delivery city does not exist.');
      // The list replaces the old one, so a city that isn't sent leaves the group.
      Object.assign(group, { name, cityIds });
    } else {
      const id = `delivery-city-${deliveryCities.length + 1}`;
      deliveryCities.push({ groupId: id, name, cityIds });
    }
    return c.json({});
  });
};
