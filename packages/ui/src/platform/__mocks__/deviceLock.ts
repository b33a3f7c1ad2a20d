import type { DeviceLock } from '../deviceLock';

/** A phone with a fingerprint reader and a screen lock, whose owner passes every prompt. */
export const deviceLock: jest.Mocked<DeviceLock> = {
  hasBiometricHardware: jest.fn(async () => true),
  isSetUp: jest.fn(async () => true),
  confirm: jest.fn(async (prompt) => {
    if (!prompt) throw new Error('The prompt must be a non-empty string.');
    if (!(await deviceLock.isSetUp())) throw new Error('There is no screen lock.');
    return true;
  }),
  openSettings: jest.fn(async () => {}),
};
