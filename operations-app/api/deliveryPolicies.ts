import { get, post } from './request';

export const getVolumetricPolicy = () => get('/operations/volumetric-weight-policy');

/** @param divisor Cubic centimetres that count as one kilogram. */
export const setVolumetricPolicy = (divisor: number) =>
  post('/operations/volumetric-weight-policy', { divisor });

export const getUnreachablePolicy = () => get('/operations/unreachable-customer-policy');

export const setUnreachablePolicy = (waitMinutes: number, minCallAttempts: number) =>
  post('/operations/unreachable-customer-policy', { waitMinutes, minCallAttempts });

export const getRiderTelemetryPolicy = () => get('/operations/rider-telemetry-policy');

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

export const setRiderTelemetryPolicy = (policy: RiderTelemetryPolicy) =>
  post('/operations/rider-telemetry-policy', policy);
