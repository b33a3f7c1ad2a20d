import { placeInTime } from '../map/placeInTime';
import { currentDevicePlace, type DevicePlace } from '../platform/deviceLocation';

/** Where and when a parcel was handed over, as far as the device can tell. */
export interface HandoverPlace {
  /** When the search began, in ISO form. */
  capturedAt: string;
  latitude?: number;
  longitude?: number;
  accuracyMeters?: number;
}

export type HandoverLocationSource = () => Promise<DevicePlace | null | undefined>;

const TIME_ALLOWED_MS = 10_000;

const device: HandoverLocationSource = () =>
  currentDevicePlace({ timeoutMs: 8_000, maxAgeMs: 30_000 });
let source = device;

/** Lets an application find the device in its own way, from the next handover on. */
export function setHandoverLocationSource(newSource: HandoverLocationSource): void {
  source = newSource;
}

/** Never fails: without a position a handover has its time alone. */
export async function captureHandoverPlace(): Promise<HandoverPlace> {
  const capturedAt = new Date().toISOString();
  const place = await placeInTime(source, TIME_ALLOWED_MS);
  if (!place || !Number.isFinite(place.latitude) || !Number.isFinite(place.longitude)) {
    return { capturedAt };
  }
  const { latitude, longitude, accuracyMeters } = place;
  return {
    capturedAt,
    latitude,
    longitude,
    ...(typeof accuracyMeters === 'number' && { accuracyMeters }),
  };
}
