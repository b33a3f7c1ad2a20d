import { get, post, type StillSo } from '../request';

/** The version in force. Without an id none was ever saved: these are the service's defaults. */
type InForce<Policy> = { current: Policy & { policyId: string | null } };

export const getVolumetricPolicy = () =>
  get<{ current: { divisor: number } }>('/operations/volumetric-weight-policy');

/** @param divisor Cubic centimetres that count as one kilogram. */
export const setVolumetricPolicy = (divisor: number) =>
  post('/operations/volumetric-weight-policy', { divisor }, 'same again');

/** How long a delivery partner waits for a customer who can't be reached, after how many calls. */
export interface UnreachablePolicy {
  waitMinutes: number;
  minCallAttempts: number;
}

export const getUnreachablePolicy = () =>
  get<InForce<UnreachablePolicy>>('/operations/unreachable-customer-policy');

export const setUnreachablePolicy = (
  waitMinutes: number,
  minCallAttempts: number,
  still: StillSo,
) => post('/operations/unreachable-customer-policy', { waitMinutes, minCallAttempts }, still);

export interface RiderTelemetryPolicy {
  movingSpeedThresholdKmh: number;
  movingIntervalSeconds: number;
  stationaryAfterSeconds: number;
  stationaryIntervalSeconds: number;
  maxEventBackdateMinutes: number;
  maxClockDriftSeconds: number;
  /** Null, not 0, for no check of the place of a handover. */
  handoffGeofenceMeters: number | null;
}

export const getRiderTelemetryPolicy = () =>
  get<InForce<RiderTelemetryPolicy>>('/operations/rider-telemetry-policy');

export const setRiderTelemetryPolicy = (policy: RiderTelemetryPolicy, still: StillSo) =>
  post('/operations/rider-telemetry-policy', policy, still);
