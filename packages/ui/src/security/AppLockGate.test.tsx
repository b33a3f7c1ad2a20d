import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { getOfflineStorage } from '../offline/offlineStorage';
import { deviceLock } from '../platform/deviceLock';
import { goToBackground } from '../testing/goToBackground';
import { heldAnswer } from '../testing/heldAnswer';
import { AppLockGate } from './AppLockGate';
import { setAppLockEnabled } from './appLock';

jest.mock('../platform/deviceLock');
const device = jest.mocked(deviceLock);

/** A device prompt that is answered when the test says so. */
function heldPrompt() {
  const { answer, give } = heldAnswer<boolean>();
  device.confirm.mockReturnValueOnce(answer);
  return (passed: boolean) => act(async () => give(passed));
}

const open = async () => {
  render(
    <AppLockGate>
      <Text>Orders</Text>
    </AppLockGate>,
  );
  expect(screen.toJSON()).toBeNull();
  await act(async () => {});
};
const locked = () => screen.queryByText('Vemora is locked') !== null;
const pressUnlock = () => act(async () => fireEvent.press(screen.getByText('Unlock')));

beforeEach(() => device.confirm.mockClear());

test('locks at start with the prompt open, and hides what lies beneath', async () => {
  await setAppLockEnabled(true);
  const answer = heldPrompt();
  await open();
  expect(locked()).toBe(true);
  expect(device.confirm).toHaveBeenCalledWith('Unlock Vemora');
  expect(screen.queryByText('Orders')).toBeNull();
  expect(screen.getByText('Orders', { includeHiddenElements: true })).toBeTruthy();
  await answer(true);
  expect(locked()).toBe(false);
  expect(screen.getByText('Orders')).toBeTruthy();
});

test.each(['TRUE', '1', 'false'])('the stored value "%s" locks nothing', async (value) => {
  await getOfflineStorage().setItem('vemora.appLock.enabled', value);
  await open();
  expect(locked()).toBe(false);
});

test('stays locked without a word when the prompt is cancelled, and says when it cannot ask', async () => {
  await setAppLockEnabled(true);
  device.confirm.mockResolvedValueOnce(false).mockRejectedValueOnce(new Error());
  await open();
  expect(locked()).toBe(true);
  expect(screen.queryByRole('alert')).toBeNull();
  await pressUnlock();
  expect(screen.getByText('Could not unlock.')).toBeTruthy();
  await pressUnlock();
  expect(locked()).toBe(false);
});

test('locks again in the background; the prompt itself, which may go there too, locks nothing anew', async () => {
  await setAppLockEnabled(true);
  await open();
  const answer = heldPrompt();
  await goToBackground();
  expect(locked()).toBe(true);

  const setting = heldAnswer<string>();
  jest.spyOn(getOfflineStorage(), 'getItem').mockReturnValueOnce(setting.answer);
  await goToBackground();
  expect(device.confirm).toHaveBeenCalledTimes(2);
  await answer(true);
  await act(async () => setting.give('true'));
  expect(locked()).toBe(false);
});

test('storage that never answers can be tried again, and shows nothing that a lock may cover', async () => {
  jest.useFakeTimers();
  await setAppLockEnabled(true);
  heldPrompt();
  const silent = heldAnswer<string>();
  jest.spyOn(getOfflineStorage(), 'getItem').mockReturnValueOnce(silent.answer);
  await open();
  await act(() => jest.advanceTimersByTimeAsync(12_000));
  expect(screen.getByText('Could not open Vemora')).toBeTruthy();
  expect(screen.queryByText('Orders', { includeHiddenElements: true })).toBeNull();

  fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  await act(() => jest.advanceTimersByTimeAsync(0));
  expect(locked()).toBe(true);
  jest.useRealTimers();
});
