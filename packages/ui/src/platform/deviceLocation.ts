import { withDeadline } from './deadline';

export interface DevicePlace {
  latitude: number;
  longitude: number;
  /** The radius within which the device surely is. */
  accuracyMeters?: number;
}

export interface PlaceLimits {
  /** How long the search may take, once the person allows it. */
  timeoutMs?: number;
  /** How old a place that the device found before may be. */
  maxAgeMs?: number;
}

/** Where the device is now; nothing when the person doesn't allow it. Asks them where needed. */
export async function currentDevicePlace({
  timeoutMs,
  maxAgeMs,
}: PlaceLimits = {}): Promise<DevicePlace | null> {
  // Loaded with the first question, not when the application starts.
  const device = await import('expo-location');
  const { granted } = await device.requestForegroundPermissionsAsync();
  if (!granted) return null;
  const search = device.getCurrentPositionAsync({
    accuracy: device.Accuracy.High,
    // Android takes it as the greatest age; iOS always looks anew.
    ...(maxAgeMs !== undefined && { timeInterval: maxAgeMs }),
  });
  const { coords } = await (timeoutMs === undefined
    ? search
    : withDeadline(search, timeoutMs, 'The device did not find its place in time'));
  return {
    latitude: coords.latitude,
    longitude: coords.longitude,
    accuracyMeters: coords.accuracy ?? undefined,
  };
}
