// Stations are the pick-up points that receive parcels.

import { get, live, path, post, put, withQuery } from './request';

export const getStationRequirement = () => get('/operations/station-requirements', live);

/** @param requirement The closing time that every station must keep, as HH:MM. */
export const setStationRequirement = (requirement: { closesAt: string; reason: string }) =>
  put('/operations/station-requirements', requirement);

export const listComplianceIncidents = (status?: string) =>
  get(withQuery('/operations/station-compliance/incidents', { status }), live);

export const resolveComplianceIncident = (incidentId: string, resolution: string) =>
  post(path`/operations/station-compliance/incidents/${incidentId}/resolve`, { resolution });

export const listStationParcels = (stationId: string) =>
  get(path`/operations/station-compliance/stations/${stationId}/parcels`, live);

export interface StationStatusChange {
  status: 'SUSPENDED' | 'REMOVED' | 'ACTIVE';
  /** The status that the worker saw. */
  expectedStatus: string;
  reason: string;
}

export const setStationStatus = (stationId: string, change: StationStatusChange) =>
  put(path`/operations/station-compliance/stations/${stationId}/status`, change);

export interface ParcelRedirect {
  stationId: string;
  /** The station that the worker saw the parcel bound for. */
  expectedStationId: string;
  reason: string;
}

export const redirectStationParcel = (legId: string, redirect: ParcelRedirect) =>
  post(path`/operations/station-compliance/legs/${legId}/redirect`, redirect);

export const listInTransitToStations = () => get('/operations/station-deliveries/in-transit', live);
