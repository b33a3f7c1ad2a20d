import { act, render, screen } from '@testing-library/react-native';
import { deviceLock } from '../platform/deviceLock';
import { press, type } from '../testing/screenSteps';
import { isAppLockEnabled, setAppLockEnabled } from './appLock';
import { SecurityProvider } from './SecurityProvider';
import { SecuritySettings } from './SecuritySettings';
import { createSecurityApi } from './securityApi';
import { rememberedMethod } from './securityMethods';

jest.mock('../platform/deviceLock');
const device = jest.mocked(deviceLock);
const request = jest.fn();
const api = createSecurityApi(request);

async function open(method: string) {
  request.mockReset().mockResolvedValue({ method });
  render(
    <SecurityProvider api={api}>
      <SecuritySettings />
    </SecurityProvider>,
  );
  await act(async () => {});
  request.mockReset().mockResolvedValue(null);
}

test('a new PIN is typed twice, goes to the service alone, and replaces the device lock', async () => {
  await setAppLockEnabled(true);
  await open('DEVICE_UNLOCK');
  await press('App PIN');
  await type('New PIN (4-6 digits)', '13579');
  await type('Type it again', '1357');
  expect(screen.getByRole('button', { name: 'Save PIN' })).toBeDisabled();
  expect(screen.getByText('Not the same PIN yet.')).toBeTruthy();
  await type('Type it again', '13579');
  expect(screen.queryByText('Not the same PIN yet.')).toBeNull();

  request.mockRejectedValueOnce(new Error('Choose a less simple PIN.'));
  await press('Save PIN');
  expect(screen.getByText('Choose a less simple PIN.')).toBeTruthy();
  await press('Save PIN');
  expect(request).toHaveBeenLastCalledWith('/auth/security/secret', {
    method: 'PUT',
    body: { kind: 'PIN', secret: '13579' },
  });
  expect(screen.getByText('Saved. Your lock is on.')).toBeTruthy();
  expect(screen.getByText(/^Now: App PIN\./)).toBeTruthy();
  expect(screen.getByRole('button', { name: 'Change my PIN' })).toBeTruthy();
  expect(await isAppLockEnabled()).toBe(false);
  expect(await rememberedMethod()).toBe('APP_PIN');
});

test("the phone's own lock needs one on the phone, and its owner", async () => {
  await open('NONE');
  device.isSetUp.mockResolvedValueOnce(false);
  await press('Face');
  expect(screen.getByText(/^Set up a screen lock or fingerprint/)).toBeTruthy();
  device.confirm.mockResolvedValueOnce(false);
  await press('Face');
  expect(screen.getByText('Not changed.')).toBeTruthy();
  expect(request).not.toHaveBeenCalled();

  await press('Face');
  expect(request).toHaveBeenCalledWith('/auth/security/method', {
    method: 'PUT',
    body: { method: 'DEVICE_FACE' },
  });
  expect(await isAppLockEnabled()).toBe(true);
  await press('No lock');
  expect(screen.getByText('App lock removed.')).toBeTruthy();
  expect(await isAppLockEnabled()).toBe(false);
});

test('outside a provider the device alone is asked', async () => {
  render(<SecuritySettings />);
  expect(await screen.findByText('App lock (this device)')).toBeTruthy();
});
