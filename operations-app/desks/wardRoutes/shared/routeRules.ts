import type { RouteVehicle, WardRoute, WardRoutesData } from '../../../api/wardRoutes/wardRoutes';

/** The cities that count as one with a city for deliveries, itself among them. */
export function reachOf(
  { cities }: Pick<WardRoutesData, 'cities'>,
  cityId: string,
): ReadonlySet<string> {
  const group = cities.find((city) => city.cityId === cityId)?.deliveryGroupId;
  const together = group ? cities.filter(({ deliveryGroupId }) => deliveryGroupId === group) : [];
  return new Set([cityId, ...together.map((city) => city.cityId)]);
}

/** The routes that a vehicle can be put on. */
export function routesFor(
  data: Pick<WardRoutesData, 'cities' | 'routes'>,
  { cityId }: Pick<RouteVehicle, 'cityId'>,
): WardRoute[] {
  const reach = cityId && reachOf(data, cityId);
  return data.routes.filter(
    (route) => route.status !== 'REJECTED' && (!reach || reach.has(route.cityId)),
  );
}

const NOT_ON_IT = ['REMOVAL_PENDING', 'REJECTED'];

/** The routes that a vehicle is on, or waits to be put on: wherever they are, and whatever their status. */
export const routeIdsOf = (
  { routes }: Pick<WardRoutesData, 'routes'>,
  vehicleId: string,
): string[] =>
  routes
    .filter(({ vehicles }) =>
      vehicles.some((one) => one.vehicleId === vehicleId && !NOT_ON_IT.includes(one.status)),
    )
    .map(({ routeId }) => routeId);

/** The vehicles that can be registered on a route: none that is there already, whatever its status. */
export function vehiclesFor(
  data: Pick<WardRoutesData, 'cities' | 'vehicles'>,
  { cityId, vehicles }: WardRoute,
): RouteVehicle[] {
  const reach = reachOf(data, cityId);
  const registered = new Set(vehicles.map(({ vehicleId }) => vehicleId));
  return data.vehicles.filter(
    (one) => (!one.cityId || reach.has(one.cityId)) && !registered.has(one.vehicleId),
  );
}
