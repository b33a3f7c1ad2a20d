// Routes through a city's wards that take parcels to its pick-up points, and their vehicles.

import { get, path, post, put, type StillSo } from '../request';

export interface RouteCity {
  cityId: string;
  name: string;
  /** The delivery city that it belongs to. */
  deliveryGroupId?: string | null;
  /** For how long a delivery is offered to its own route before nearby ones are offered it too. */
  widenAfterMinutes: number;
  /** How long after pickup a parcel that no station has received alerts Operations; null for no alert. */
  stationHandoverOverdueMinutes?: number | null;
}

export interface RouteWard {
  wardId: string;
  name: string;
}

/** A vehicle that works inside a city. */
export interface RouteVehicle {
  vehicleId: string;
  /** The delivery partner who drives it. */
  riderId: string;
  type: string;
  plate?: string | null;
  driverName?: string | null;
  /** Without one it fits the routes of every city. */
  cityId?: string | null;
}

/** A vehicle on a route, on its way there, or on its way off. */
export interface RouteRegistration {
  registrationId: string;
  vehicleId: string;
  type?: string | null;
  plate?: string | null;
  driverName?: string | null;
  status: string;
}

export interface WardRoute {
  routeId: string;
  name: string;
  cityId: string;
  status: string;
  /** A pause or resume that waits for approval. */
  requestedStatus?: string | null;
  /** A new name and new wards that wait for approval. */
  requestedEdit?: { name: string; wards: { name: string }[] } | null;
  /** In the order in which a vehicle passes them. */
  wards: RouteWard[];
  vehicles: RouteRegistration[];
}

/** Cities that count as one for deliveries. */
export interface DeliveryCity {
  groupId: string;
  name: string;
  cityIds: string[];
}

export interface WardRoutesData {
  canManage: boolean;
  /** Changes take effect at once, and those of others can be decided. */
  canApprove: boolean;
  canSetDeliveryCities: boolean;
  cities: RouteCity[];
  wards: (RouteWard & { cityId: string })[];
  vehicles: RouteVehicle[];
  routes: WardRoute[];
  deliveryCities: DeliveryCity[];
}

export const listWardRoutes = () => get<WardRoutesData>('/operations/ward-routes');

export interface WardRouteWards {
  name: string;
  /** In the order of the route. */
  wardIds: string[];
  reason: string;
}

export const createWardRoute = (route: WardRouteWards & { cityId: string }) =>
  post('/operations/ward-routes', route);

export const setWardRouteWards = (routeId: string, change: WardRouteWards, still: StillSo) =>
  put(path`/operations/ward-routes/${routeId}/wards`, change, still);

export const setWardRouteStatus = (
  routeId: string,
  change: { status: 'ACTIVE' | 'PAUSED'; reason: string },
  still: StillSo,
) => post(path`/operations/ward-routes/${routeId}/status`, change, still);

export interface RouteDecision {
  approve: boolean;
  reason: string;
}

export const decideWardRoute = (routeId: string, decision: RouteDecision, still: StillSo) =>
  post(path`/operations/ward-routes/${routeId}/decision`, decision, still);

export const registerRouteVehicle = (
  routeId: string,
  registration: { vehicleId: string; reason: string },
) => post(path`/operations/ward-routes/${routeId}/vehicles`, registration);

export const removeRouteVehicle = (
  routeVehicleId: string,
  removal: { reason: string },
  still: StillSo,
) => post(path`/operations/ward-route-vehicles/${routeVehicleId}/remove`, removal, still);

export const decideRouteVehicle = (
  routeVehicleId: string,
  decision: RouteDecision,
  still: StillSo,
) => post(path`/operations/ward-route-vehicles/${routeVehicleId}/decision`, decision, still);

export const setVehicleWardRoutes = (
  vehicleId: string,
  change: { routeIds: string[]; reason: string },
  still: StillSo,
) =>
  put<{ waitingForApproval: boolean }>(
    path`/operations/vehicles/${vehicleId}/ward-routes`,
    change,
    still,
  );

export const setPudoDispatchSettings = (
  cityId: string,
  settings: { widenAfterMinutes: number; reason: string },
  still: StillSo,
) => put(path`/operations/ward-routes/settings/${cityId}`, settings, still);

/** @param setting Null minutes clear the city's own limit. */
export const setStationHandoverOverdue = (
  cityId: string,
  setting: { minutes: number | null; reason: string },
  still: StillSo,
) => put(path`/operations/ward-routes/station-overdue/${cityId}`, setting, still);
