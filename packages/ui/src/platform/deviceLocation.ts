export interface DevicePlace {
  latitude: number;
  longitude: number;
}

/** Where the device is now; nothing when the person doesn't allow it. Asks them where needed. */
export async function currentDevicePlace(): Promise<DevicePlace | null> {
  // Loaded with the first question, not when the application starts.
  const device = await import('expo-location');
  const { granted } = await device.requestForegroundPermissionsAsync();
  if (!granted) return null;
  const { coords } = await device.getCurrentPositionAsync({ accuracy: device.Accuracy.High });
  return { latitude: coords.latitude, longitude: coords.longitude };
}
