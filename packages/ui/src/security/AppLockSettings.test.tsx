import { act, render, screen } from '@testing-library/react-native';
import { deviceLock } from '../platform/deviceLock';
import { press } from '../testing/screenSteps';
import { AppLockSettings } from './AppLockSettings';
import { isAppLockEnabled } from './appLock';

jest.mock('../platform/deviceLock');
const device = jest.mocked(deviceLock);

const open = async () => {
  render(<AppLockSettings />);
  await act(async () => {});
};

test('without the hardware there is nothing to switch', async () => {
  device.hasBiometricHardware.mockResolvedValueOnce(false);
  await open();
  expect(screen.getByText(/not in a browser/)).toBeTruthy();
  expect(screen.queryByRole('button')).toBeNull();
});

test('a phone without a screen lock gets one first; turning on takes the device check', async () => {
  device.isSetUp.mockResolvedValueOnce(false);
  await open();
  await press('Set up a screen lock on this phone');
  expect(device.openSettings).toHaveBeenCalled();

  device.confirm.mockResolvedValueOnce(false);
  await press('Turn on app lock');
  expect(screen.getByText('App lock was not turned on.')).toBeTruthy();
  expect(await isAppLockEnabled()).toBe(false);

  await press('Turn on app lock');
  expect(screen.queryByText('App lock was not turned on.')).toBeNull();
  expect(await isAppLockEnabled()).toBe(true);
  await press('Turn off app lock');
  expect(await isAppLockEnabled()).toBe(false);
  expect(device.confirm).toHaveBeenCalledTimes(2);
});
