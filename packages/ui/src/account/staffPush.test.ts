import { type NotificationTap, push } from '../platform/push';
import { disableStaffPush, enableStaffPush, subscribeStaffNotificationTaps } from './staffPush';

const device = jest.mocked(push);

beforeEach(() => {
  jest.clearAllMocks();
  device.isPhysicalDevice.mockReturnValue(true);
  device.permissionGranted.mockResolvedValue(true);
  device.askPermission.mockResolvedValue(false);
  device.lastTap.mockResolvedValue(null);
});

test.each([
  { device: 'an emulator', physical: false, granted: false, prompt: true, outcome: 'unsupported' },
  { device: 'no permission', physical: true, granted: false, prompt: false, outcome: 'not-asked' },
  {
    device: 'a refusal',
    physical: true,
    granted: false,
    prompt: true,
    outcome: 'permission-denied',
  },
  { device: 'permission', physical: true, granted: true, prompt: false, outcome: 'subscribed' },
])('turning alerts on with $device gives $outcome', async (each) => {
  device.isPhysicalDevice.mockReturnValue(each.physical);
  device.permissionGranted.mockResolvedValue(each.granted);
  const register = jest.fn(async () => {});
  await expect(enableStaffPush(register, { prompt: each.prompt })).resolves.toBe(each.outcome);
  expect(register.mock.calls).toEqual(each.outcome === 'subscribed' ? [['device-token']] : []);
  expect(device.askPermission).toHaveBeenCalledTimes(each.outcome === 'permission-denied' ? 1 : 0);
});

test('permission given when asked subscribes; a service that refuses the token gives "failed"', async () => {
  device.permissionGranted.mockResolvedValue(false);
  device.askPermission.mockResolvedValue(true);
  const refused = jest
    .fn()
    .mockResolvedValueOnce(undefined)
    .mockRejectedValueOnce(new Error('500'));
  await expect(enableStaffPush(refused, { prompt: true })).resolves.toBe('subscribed');
  await expect(enableStaffPush(refused, { prompt: true })).resolves.toBe('failed');
});

test('turning alerts off never fails and calls nothing without permission', async () => {
  const unregister = jest.fn().mockRejectedValue(new Error('offline'));
  await disableStaffPush(unregister);
  expect(unregister).toHaveBeenCalledWith('device-token');
  device.permissionGranted
    .mockRejectedValueOnce(new Error('no answer'))
    .mockResolvedValueOnce(false);
  await disableStaffPush(unregister);
  await disableStaffPush(unregister);
  expect(unregister).toHaveBeenCalledTimes(1);
});

const tap = (notificationId: string, actionId = 'open'): NotificationTap => ({
  notificationId,
  actionId,
  data: { id: `${notificationId}/${actionId}` },
});

async function tapsOf(replayLast: boolean, taps: NotificationTap[]) {
  const received: unknown[] = [];
  const stop = subscribeStaffNotificationTaps((data) => received.push(data?.id), replayLast);
  await Promise.resolve();
  for (const each of taps) device.onTap.mock.lastCall?.[0](each);
  stop();
  device.onTap.mock.lastCall?.[0](tap('late'));
  return received;
}

test('with replay, each action of each notification arrives once', async () => {
  device.lastTap.mockResolvedValue(tap('a'));
  device.clearLastTap.mockRejectedValue(new Error('unsupported'));
  const taps = [tap('a'), tap('a', 'reply'), tap('b')];
  await expect(tapsOf(true, taps)).resolves.toEqual(['a/open', 'a/reply', 'b/open']);
  expect(device.clearLastTap).toHaveBeenCalledTimes(3);
});

test('without replay every tap arrives and the last one is left alone', async () => {
  device.lastTap.mockResolvedValue(tap('a'));
  await expect(tapsOf(false, [tap('b'), tap('b')])).resolves.toEqual(['b/open', 'b/open']);
  expect(device.clearLastTap).not.toHaveBeenCalled();
});

test('a last tap that is read after the subscription ended is not delivered', async () => {
  device.lastTap.mockResolvedValue(tap('a'));
  const onData = jest.fn();
  subscribeStaffNotificationTaps(onData, true)();
  await new Promise(process.nextTick);
  expect(onData).not.toHaveBeenCalled();
});
