// Routes through a city's wards that take parcels to its pick-up points, and their vehicles.

import { get, path, post, put } from './request';

export const listWardRoutes = () => get('/operations/ward-routes');

export interface WardRouteWards {
  name: string;
  /** In the order of the route. */
  wardIds: string[];
  reason: string;
}

export const createWardRoute = (route: WardRouteWards & { cityId: string }) =>
  post('/operations/ward-routes', route);

export const setWardRouteWards = (routeId: string, change: WardRouteWards) =>
  put(path`/operations/ward-routes/${routeId}/wards`, change);

export const setWardRouteStatus = (
  routeId: string,
  change: { status: 'ACTIVE' | 'PAUSED'; reason: string },
) => post(path`/operations/ward-routes/${routeId}/status`, change);

export interface RouteDecision {
  approve: boolean;
  reason: string;
}

export const decideWardRoute = (routeId: string, decision: RouteDecision) =>
  post(path`/operations/ward-routes/${routeId}/decision`, decision);

export const registerRouteVehicle = (
  routeId: string,
  registration: { vehicleId: string; reason: string },
) => post(path`/operations/ward-routes/${routeId}/vehicles`, registration);

export const removeRouteVehicle = (routeVehicleId: string, removal: { reason: string }) =>
  post(path`/operations/ward-route-vehicles/${routeVehicleId}/remove`, removal);

export const decideRouteVehicle = (routeVehicleId: string, decision: RouteDecision) =>
  post(path`/operations/ward-route-vehicles/${routeVehicleId}/decision`, decision);

export const setVehicleWardRoutes = (
  vehicleId: string,
  change: { routeIds: string[]; reason: string },
) => put(path`/operations/vehicles/${vehicleId}/ward-routes`, change);

export const setPudoDispatchSettings = (
  cityId: string,
  settings: { widenAfterMinutes: number; reason: string },
) => put(path`/operations/ward-routes/settings/${cityId}`, settings);

/** @param setting Null minutes clear the city's own limit. */
export const setStationHandoverOverdue = (
  cityId: string,
  setting: { minutes: number | null; reason: string },
) => put(path`/operations/ward-routes/station-overdue/${cityId}`, setting);
