import { authenticateAsync } from 'expo-local-authentication';
import { AppState } from 'react-native';
import { deviceLock } from './deviceLock';

jest.unmock('./deviceLock');
jest.mock('expo-local-authentication');
const authenticate = jest.mocked(authenticateAsync);

test('a prompt waits until the application is in front: asked for earlier, it would block all later ones', async () => {
  authenticate.mockResolvedValue({ success: true });
  AppState.currentState = 'background';
  const passed = deviceLock.confirm('Unlock Vemora');
  await Promise.resolve();
  expect(authenticate).not.toHaveBeenCalled();
  jest.mocked(AppState.addEventListener).mock.lastCall?.[1]('active');
  expect(await passed).toBe(true);
  expect(authenticate).toHaveBeenCalledWith({ promptMessage: 'Unlock Vemora' });
});

test('a cancelled prompt is a no, a device that cannot ask a failure', async () => {
  AppState.currentState = 'active';
  authenticate.mockResolvedValueOnce({ success: false, error: 'user_cancel' });
  expect(await deviceLock.confirm('Unlock Vemora')).toBe(false);
  authenticate.mockResolvedValueOnce({ success: false, error: 'not_enrolled' });
  await expect(deviceLock.confirm('Unlock Vemora')).rejects.toThrow();
});
