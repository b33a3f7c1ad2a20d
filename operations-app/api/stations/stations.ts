// Stations are the pick-up points that receive parcels.

import { get, path, post, put, type StillSo, withQuery } from '../request';

/** The hours that every station must keep. */
export interface StationRequirement {
  /** A closing time has been set; until then a default holds. */
  configured: boolean;
  /** "HH:MM", as the closing times. */
  opens_at: string;
  closes_at: string;
  note?: string | null;
  history: {
    requirement_id: string;
    effective_from: string;
    closes_at?: string | null;
    reason: string;
  }[];
}

export const getStationRequirement = () =>
  get<StationRequirement>('/operations/station-requirements');

/** @param requirement The closing time that every station must keep, as HH:MM. */
export const setStationRequirement = (
  requirement: { closesAt: string; reason: string },
  still: StillSo,
) => put('/operations/station-requirements', requirement, still);

/** A station that didn't do what it must. */
export interface ComplianceIncident {
  incident_id: string;
  station_id: string;
  kind: string;
  detail: string;
  occurred_at: string;
}

export const listComplianceIncidents = (status?: string) =>
  get<ComplianceIncident[]>(withQuery('/operations/station-compliance/incidents', { status }));

export const resolveComplianceIncident = (incidentId: string, resolution: string, still: StillSo) =>
  post(path`/operations/station-compliance/incidents/${incidentId}/resolve`, { resolution }, still);

export interface AffectedParcel {
  leg_id: string;
  order_number?: string | null;
  order_id: string;
  /** "AT_STATION" once it has reached the station. */
  where: string;
  leg_status: string;
}

export interface StationParcels {
  station_id: string;
  name: string;
  /** The state of its account. */
  status: string;
  /** Null where it isn't recorded. */
  capacity_for_planning?: number | null;
  parcels: AffectedParcel[];
}

export const listStationParcels = (stationId: string) =>
  get<StationParcels>(path`/operations/station-compliance/stations/${stationId}/parcels`);

export interface StationStatusChange {
  status: 'SUSPENDED' | 'REMOVED' | 'ACTIVE';
  /** The status that the worker saw. */
  expectedStatus: string;
  reason: string;
}

export const setStationStatus = (stationId: string, change: StationStatusChange) =>
  put(path`/operations/station-compliance/stations/${stationId}/status`, change, 'versioned');

export interface ParcelRedirect {
  stationId: string;
  /** The station that the worker saw the parcel bound for. */
  expectedStationId: string;
  reason: string;
}

export const redirectStationParcel = (legId: string, redirect: ParcelRedirect) =>
  post(path`/operations/station-compliance/legs/${legId}/redirect`, redirect, 'versioned');

export interface InTransitParcel {
  leg_id: string;
  order_number?: string | null;
  order_id: string;
  station_name?: string | null;
  /** It has been on its way for longer than its city allows. */
  overdue: boolean;
  minutes_in_transit?: number | null;
  /** Null where the city wants no alert. */
  overdue_after_minutes?: number | null;
}

export const listInTransitToStations = () =>
  get<InTransitParcel[]>('/operations/station-deliveries/in-transit');
