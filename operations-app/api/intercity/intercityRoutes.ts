import { get, path, post, type StillSo } from '../request';

/** A pair of cities between which parcels travel. */
export interface CityPair {
  originCityId: string;
  destinationCityId: string;
}

/** One direction between two cities that the marketplace supports. */
export interface IntercityRoute extends CityPair {
  routeId: string;
  originCityName: string;
  destinationCityName: string;
  /** ACTIVE, PAUSED or another. */
  status: string;
  /** Those of the side "ORIGIN" send, all others receive. */
  pudos: { name: string; side: string }[];
  deliveryPartners: { name: string }[];
}

export interface IntercityRouteList {
  /** The worker may add, pause and resume routes. */
  canEditRoutes: boolean;
  routes: IntercityRoute[];
}

export const listIntercityRoutes = () => get<IntercityRouteList>('/operations/intercity/routes');

export const createIntercityRoute = (route: CityPair & { reason: string }) =>
  post('/operations/intercity/routes', route);

export const setIntercityRouteStatus = (
  routeId: string,
  change: { status: 'ACTIVE' | 'PAUSED'; reason: string },
  still: StillSo,
) => post(path`/operations/intercity/routes/${routeId}/status`, change, still);

/** A parcel that is booked from one city to another. */
export interface IntercityParcel {
  bookingId: string;
  /** As customers see it. */
  orderNumber: string;
  originCityName: string;
  destinationCityName: string;
  status: string;
  /** The names of the PUDOs. */
  originPudo?: string | null;
  destinationPudo?: string | null;
  /** At the origin. */
  departureDate: string;
  departureTime: string;
  carrierName?: string | null;
  carrierRiderId?: string | null;
  /** An officer gave it to the carrier, who otherwise accepted it. */
  assignedByWorker: boolean;
  canReassign: boolean;
  /** The delivery partners who may take it. */
  eligible: { riderId: string; name: string }[];
}

export const listIntercityParcels = () => get<IntercityParcel[]>('/operations/intercity/parcels');

/** @param change Without a delivery partner the parcel is open to the whole route again. */
export const reassignIntercityParcel = (
  bookingId: string,
  change: { riderId: string | null; reason: string },
  _still: StillSo,
) => post(path`/operations/intercity/parcels/${bookingId}/reassign`, change);
