import type { DeviceLock } from '../deviceLock';

/** A phone with a fingerprint reader and a screen lock, whose owner passes every prompt. */
export const deviceLock: jest.Mocked<DeviceLock> = {
  hasBiometricHardware: jest.fn(async () => true),
  isSetUp: jest.fn(async () => true),
  confirm: jest.fn(async (_prompt) => true),
  openSettings: jest.fn(async () => {}),
};
