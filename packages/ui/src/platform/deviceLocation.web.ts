import type { DevicePlace } from './deviceLocation';

export type { DevicePlace } from './deviceLocation';

/** The browser asks the person itself, and counts a refusal as a failure like any other. */
export const currentDevicePlace = (): Promise<DevicePlace | null> =>
  new Promise((resolve) => {
    if (!navigator.geolocation) {
      resolve(null);
      return;
    }
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => resolve({ latitude: coords.latitude, longitude: coords.longitude }),
      () => resolve(null),
      { enableHighAccuracy: true },
    );
  });
