// The departures between PUDOs that were missed or late, and customs.

import { get, path } from '../request';

export interface MissedDispatch {
  missed_dispatch_id: string;
  pudo_name?: string | null;
  scheduled_departure_at: string;
  /** Only an "OPEN" one can be booked onto a later departure. */
  status: string;
  reason_code?: string | null;
  reason_needed: boolean;
  version: number;
}

export interface TransportDelay {
  transport_delay_id: string;
  origin_pudo_name: string;
  destination_pudo_name: string;
  departure_date: string;
  milestone: string;
  delay_minutes?: number | null;
  reason_code?: string | null;
}

export interface TransportExceptions {
  missed_dispatches: MissedDispatch[];
  transport_delays?: TransportDelay[];
  reason_codes: { missed_dispatch: string[]; transport_delay: string[] };
}

export const getTransportExceptions = () =>
  get<TransportExceptions>('/operations/transport/exceptions');

export const getTransportAnalytics = () =>
  get<Record<string, unknown>>('/operations/transport/analytics?days=30');

export interface Departure {
  schedule_id: string;
  departure_date: string;
  planned_departure_at: string;
  free_slots: number;
}

export interface NextDepartures {
  departures: Departure[];
  /** Why there is none. */
  note?: string | null;
}

export const listNextDepartures = (missedDispatchId: string) =>
  get<NextDepartures>(path`/operations/missed-dispatches/${missedDispatchId}/next-departures`);

export interface CustomsAssessment {
  assessment_id: string;
  order_id: string;
  status: string;
  currency: string;
  /** Null until it is assessed. */
  assessed_amount?: string | null;
  responsible_party: string;
  collection_method: string;
  payment_status: string;
}

export interface CustomsAssessments {
  assessments: CustomsAssessment[];
  unpaid?: number;
  held?: number;
}

export const listCustomsAssessments = () =>
  get<CustomsAssessments>('/operations/customs-assessments');
