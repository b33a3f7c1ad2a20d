import type { DeviceLock } from './deviceLock';

export type { DeviceLock } from './deviceLock';

const refuse = async () => {
  throw new Error("A browser cannot use the device's screen lock.");
};

/** Pages have no access to the device's screen lock. */
export const deviceLock: DeviceLock = {
  hasBiometricHardware: async () => false,
  isSetUp: async () => false,
  confirm: refuse,
  openSettings: refuse,
};
