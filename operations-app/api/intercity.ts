import { get, live, path, post } from './request';

export const listIntercitySchedules = () => get('/operations/logistics/schedules', live);

export interface NewIntercitySchedule {
  originCityId: string;
  destinationCityId: string;
  originPudoId: string;
  destinationPudoId: string;
  /** Week days, Sunday being 0. */
  operatingDays: number[];
  departureTime: string;
  cutoffTime: string;
  utcOffsetMinutes: number;
  capacityParcels: number;
  transitHoursMin: number;
  transitHoursMax: number;
}

export const createIntercitySchedule = (schedule: NewIntercitySchedule) =>
  post('/operations/logistics/schedules', schedule);

export const setIntercityScheduleStatus = (
  scheduleId: string,
  change: { status: 'ACTIVE' | 'PAUSED' | 'CANCELLED'; reason: string },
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

export const listIntercityRoutes = () => get('/operations/intercity/routes', live);

/** A pair of cities between which parcels travel. */
export interface CityPair {
  originCityId: string;
  destinationCityId: string;
}

export const createIntercityRoute = (route: CityPair & { reason: string }) =>
  post('/operations/intercity/routes', route);

export const setIntercityRouteStatus = (
  routeId: string,
  change: { status: 'ACTIVE' | 'PAUSED'; reason: string },
) => post(path`/operations/intercity/routes/${routeId}/status`, change);

export const listIntercityParcels = () => get('/operations/intercity/parcels');

export const reassignIntercityParcel = (
  parcelId: string,
  change: { riderId: string | null; reason: string },
) => post(path`/operations/intercity/parcels/${parcelId}/reassign`, change);
