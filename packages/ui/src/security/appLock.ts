import { getOfflineStorage } from '../offline/offlineStorage';
import { deviceLock } from '../platform/deviceLock';

/** One setting for the whole device, whoever is signed in. */
const ENABLED_ENTRY = 'vemora.appLock.enabled';

export interface AppLockStatus {
  /** The device can read a fingerprint or a face. */
  supported: boolean;
  /** A screen lock, a fingerprint or a face is set up. */
  enrolled: boolean;
}

export const appLockStatus = async (): Promise<AppLockStatus> => ({
  supported: await deviceLock.hasBiometricHardware(),
  enrolled: await deviceLock.isSetUp(),
});

/** Has the device check its owner; gives whether they passed. Fails only if it can't check at all. */
export const unlockWithDevice = (prompt = 'Unlock Vemora'): Promise<boolean> =>
  deviceLock.confirm(prompt);

export const openDeviceSecuritySettings = (): Promise<void> => deviceLock.openSettings();

/** Whether the application is locked by the device. A setting that can't be read is off. */
export async function isAppLockEnabled(): Promise<boolean> {
  try {
    return (await getOfflineStorage().getItem(ENABLED_ENTRY)) === 'true';
  } catch {
    return false;
  }
}

export const setAppLockEnabled = (on: boolean): Promise<void> =>
  getOfflineStorage().setItem(ENABLED_ENTRY, String(on));
