import { get, path, post } from './request';

/** A vehicle that leaves from one PUDO for another on certain days of the week. */
export interface IntercitySchedule {
  schedule_id: string;
  origin_pudo_id: string;
  destination_pudo_id: string;
  status: string;
  /** Sunday is 0. */
  operating_days: number[];
  /** "HH:MM" at the origin, as the cutoff: until then parcels can be booked. */
  departure_time: string;
  cutoff_time: string;
  /** Of the origin. */
  utc_offset_minutes: number;
  /** For each departure. */
  capacity_parcels: number;
  transit_hours_min: number;
  transit_hours_max: number;
}

export const listIntercitySchedules = () =>
  get<IntercitySchedule[]>('/operations/logistics/schedules');

export interface NewIntercitySchedule {
  originCityId: string;
  destinationCityId: string;
  originPudoId: string;
  destinationPudoId: string;
  /** Week days, Sunday being 0. */
  operatingDays: number[];
  departureTime: string;
  cutoffTime: string;
  /** Left out where it wasn't given: 0 would be another time zone. */
  utcOffsetMinutes?: number;
  capacityParcels: number;
  transitHoursMin: number;
  transitHoursMax: number;
}

export const createIntercitySchedule = (schedule: NewIntercitySchedule) =>
  post('/operations/logistics/schedules', schedule);

export type ScheduleStatus = 'ACTIVE' | 'PAUSED' | 'CANCELLED';

export const setIntercityScheduleStatus = (
  scheduleId: string,
  change: { status: ScheduleStatus; reason: string },
) => post(path`/operations/logistics/schedules/${scheduleId}/status`, change);

export interface IntercityBooking {
  scheduleId: string;
  departureDate: string;
}

export const bookIntercityLeg = (legId: string, booking: IntercityBooking) =>
  post(path`/operations/logistics/legs/${legId}/book`, booking);

export const rebookIntercity = (
  bookingId: string,
  booking: IntercityBooking & { reason: string },
) => post(path`/operations/logistics/bookings/${bookingId}/rebook`, booking);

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
) => post(path`/operations/intercity/routes/${routeId}/status`, change);

/** A parcel that is booked from one city to another. */
export interface IntercityParcel {
  bookingId: string;
  /** As customers see it. */
  orderNumber: string;
  originCityName: string;
  destinationCityName: string;
  status: string;
  /** The names of the PUDOs. */
  originPudo: string | null;
  destinationPudo: string | null;
  /** At the origin. */
  departureDate: string;
  departureTime: string;
  carrierName: string | null;
  carrierRiderId: string | null;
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
) => post(path`/operations/intercity/parcels/${bookingId}/reassign`, change);
