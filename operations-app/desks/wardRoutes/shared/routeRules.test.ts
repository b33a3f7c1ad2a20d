import { reachOf, routeIdsOf, routesFor, vehiclesFor } from './routeRules';

const city = (cityId: string, deliveryGroupId: string | null) => ({
  cityId,
  name: cityId,
  deliveryGroupId,
  widenAfterMinutes: 15,
  stationHandoverOverdueMinutes: null,
});
const route = (routeId: string, cityId: string, status: string, vehicles: object = {}) => ({
  routeId,
  name: routeId,
  cityId,
  status,
  requestedStatus: null,
  requestedEdit: null,
  wards: [],
  vehicles: Object.entries(vehicles).map(([vehicleId, registered]) => ({
    registrationId: `${routeId}-${vehicleId}`,
    vehicleId,
    status: registered as string,
  })),
});
const vehicle = (vehicleId: string, cityId: string | null) => ({
  vehicleId,
  riderId: vehicleId,
  type: 'VAN',
  driverName: vehicleId,
  cityId,
});

const data = {
  cities: [
    city('kampala', 'greater'),
    city('entebbe', 'greater'),
    city('jinja', null),
    city('gulu', null),
  ],
  routes: [
    route('market', 'kampala', 'ACTIVE', { van: 'PENDING', bus: 'REMOVAL_PENDING' }),
    route('airport', 'entebbe', 'PAUSED', { bus: 'REJECTED' }),
    route('lake', 'jinja', 'PENDING', { van: 'ACTIVE' }),
    route('old', 'kampala', 'REJECTED', { van: 'ACTIVE' }),
  ],
  vehicles: [vehicle('van', 'entebbe'), vehicle('bus', null), vehicle('cart', 'gulu')],
};

test.each([
  ['kampala', ['kampala', 'entebbe']],
  // Having no delivery city is nothing that cities have in common.
  ['jinja', ['jinja']],
  ['nowhere', ['nowhere']],
])('%s reaches %p', (cityId, reach) => {
  expect([...reachOf(data, cityId)]).toEqual(reach);
});

test.each([
  ['entebbe', ['market', 'airport']],
  ['gulu', []],
  [null, ['market', 'airport', 'lake']],
])('a vehicle of %p is offered %p', (cityId, offered) => {
  expect(routesFor(data, { cityId }).map(({ routeId }) => routeId)).toEqual(offered);
});

test('a vehicle is on the routes where it is registered, or waits to be', () => {
  expect(routeIdsOf(data, 'van')).toEqual(['market', 'lake', 'old']);
  expect(routeIdsOf(data, 'bus')).toEqual([]);
});

test.each([
  [0, []],
  [1, ['van']],
  [2, ['bus']],
])('route %i can still take %p', (place, left) => {
  const found = vehiclesFor(data, data.routes[place] as never);
  expect(found.map(({ vehicleId }) => vehicleId)).toEqual(left);
});
