import { act, renderHook } from '@testing-library/react-native';
import { push } from '../platform/push';
import { type StaffPushOptions, useStaffPush } from './useStaffPush';

const device = jest.mocked(push);
const tap = (data: Record<string, unknown>) => ({ notificationId: 'n', actionId: 'a', data });

test('each session registers the device again, without ever asking for permission', async () => {
  device.isPhysicalDevice.mockReturnValue(true);
  device.permissionGranted.mockRejectedValueOnce(new Error('Not now')).mockResolvedValue(true);
  const sessions = [jest.fn(), jest.fn(), jest.fn()] as const;
  const options = { signedIn: true, onTarget: () => {} };
  const use = (changes: Partial<StaffPushOptions>) =>
    act(async () => hook.rerender({ ...options, register: sessions[0], ...changes }));

  const hook = renderHook(useStaffPush, { initialProps: { ...options, register: sessions[0] } });
  await use({ register: sessions[1] });
  await use({ register: sessions[1], signedIn: false });
  await use({ register: sessions[2], signedIn: false });
  expect(sessions.map((register) => register.mock.calls)).toEqual([[], [['device-token']], []]);
  expect(device.askPermission).not.toHaveBeenCalled();
});

test('taps that say what they are about are reported, until the holder goes away', () => {
  const stop = jest.fn();
  device.onTap.mockReturnValue(stop);
  const onTarget = jest.fn();
  const { unmount } = renderHook(() =>
    useStaffPush({ signedIn: false, register: jest.fn(), onTarget }),
  );
  const report = device.onTap.mock.lastCall?.[0];
  report?.(tap({ order_id: 'B2' }));
  report?.(tap({ greeting: 'Hello' }));
  expect(onTarget.mock.calls).toEqual([[{ type: 'ORDER', id: 'B2', open: 'detail' }]]);
  unmount();
  expect(stop).toHaveBeenCalled();
});

test('with the opening tap replayed, nothing is listened to while signed out', () => {
  device.onTap.mockClear();
  const options = { register: jest.fn(), onTarget: jest.fn(), replayLast: true };
  const { rerender } = renderHook(useStaffPush, { initialProps: { ...options, signedIn: false } });
  expect(device.onTap).not.toHaveBeenCalled();
  rerender({ ...options, signedIn: true });
  expect(device.onTap).toHaveBeenCalledTimes(1);
});
