import { get, path, post, type StillSo } from '../request';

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
  still: StillSo,
) => post(path`/operations/logistics/schedules/${scheduleId}/status`, change, still);

export interface IntercityBooking {
  scheduleId: string;
  departureDate: string;
}

export const bookIntercityLeg = (legId: string, booking: IntercityBooking) =>
  post(path`/operations/logistics/legs/${legId}/book`, booking);

/** The customer is sent the new estimate each time. */
export const rebookIntercity = (
  bookingId: string,
  booking: IntercityBooking & { reason: string },
  _still: StillSo,
) => post(path`/operations/logistics/bookings/${bookingId}/rebook`, booking);
