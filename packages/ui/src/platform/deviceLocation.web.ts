import type { DevicePlace, PlaceLimits } from './deviceLocation';

export type { DevicePlace, PlaceLimits } from './deviceLocation';

/** The browser asks the person itself, and counts a refusal as a failure like any other. */
export const currentDevicePlace = ({
  timeoutMs,
  maxAgeMs,
}: PlaceLimits = {}): Promise<DevicePlace | null> =>
  new Promise((resolve) => {
    if (!navigator.geolocation) {
      resolve(null);
      return;
    }
    navigator.geolocation.getCurrentPosition(
      ({ coords: { latitude, longitude, accuracy } }) =>
        resolve({ latitude, longitude, accuracyMeters: accuracy }),
      () => resolve(null),
      { enableHighAccuracy: true, timeout: timeoutMs, maximumAge: maxAgeMs },
    );
  });
