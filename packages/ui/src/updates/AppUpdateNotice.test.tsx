import { act, fireEvent, render, screen, within } from '@testing-library/react-native';
import { Linking, Text } from 'react-native';
import { onForeground } from '../platform/appActivity';
import { LockableScreens } from '../security/LockableScreens';
import { heldAnswer } from '../testing/heldAnswer';
import { AppUpdateNotice } from './AppUpdateNotice';
import { configureReleaseHosts } from './releaseHosts';

jest.mock('../platform/appActivity', () => ({ onForeground: jest.fn(() => () => {}) }));
jest.mock('../platform/installedAndroidVersion', () => ({
  installedAndroidVersion: () => ({ versionCode: 119, package: 'com.vemora.operations' }),
}));

const comeBack = () => act(async () => jest.mocked(onForeground).mock.lastCall?.[0]());

const HOUR = 3_600_000;
const URL = 'https://releases.example.com/download/operations.apk';
const published = (versionCode: number, minSupportedVersionCode?: number) => ({
  app: 'operations',
  package: 'com.vemora.operations',
  android: { versionCode, versionName: `v${versionCode}`, url: URL, minSupportedVersionCode },
});

const realFetch = globalThis.fetch;
const request = jest.fn();
const answers = (manifest: unknown, status = 200) =>
  request.mockImplementation(async () => new Response(JSON.stringify(manifest), { status }));

beforeEach(() => {
  jest.useFakeTimers();
  jest.mocked(onForeground).mockClear();
  configureReleaseHosts({ operations: 'releases.example.com' });
  globalThis.fetch = request.mockReset();
});
afterEach(() => {
  globalThis.fetch = realFetch;
  jest.useRealTimers();
});

const open = (enabled = true) => {
  render(<AppUpdateNotice app="operations" appName="Vemora Operations" enabled={enabled} />);
  return act(async () => {});
};
const offer = (version: string) =>
  screen.queryByText(`A new version of Vemora Operations (${version}) is ready.`);

test('a release that was put off stays away until there is another', async () => {
  answers(published(120));
  await open();
  expect(offer('v120')).toBeTruthy();
  fireEvent.press(screen.getByRole('button', { name: 'Later' }));
  expect(offer('v120')).toBeNull();

  jest.advanceTimersByTime(6 * HOUR);
  await comeBack();
  expect(request).toHaveBeenCalledTimes(2);
  expect(offer('v120')).toBeNull();

  answers(published(121));
  jest.advanceTimersByTime(6 * HOUR);
  await comeBack();
  expect(offer('v121')).toBeTruthy();
});

test('the offer stands on a locked application, once, and can be put off there', async () => {
  answers(published(120));
  const app = (lock: boolean) => (
    <>
      <LockableScreens lock={lock ? <Text>Locked</Text> : null}>
        <Text>Orders</Text>
      </LockableScreens>
      <AppUpdateNotice app="operations" appName="Vemora Operations" enabled />
    </>
  );
  render(app(false));
  await act(async () => {});
  expect(offer('v120')).toBeTruthy();
  screen.rerender(app(true));
  const lock = within(screen.getByLabelText('Vemora is locked'));
  expect(lock.getByText(/is ready/)).toBe(offer('v120'));
  fireEvent.press(lock.getByRole('button', { name: 'Later' }));
  expect(offer('v120')).toBeNull();
  screen.rerender(app(false));
  expect(offer('v120')).toBeNull();
});

test('an unsupported version can only be updated', async () => {
  const openUrl = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  answers(published(120, 120));
  await open();
  expect(screen.getByText(/Download version v120, then open the file/)).toBeTruthy();
  expect(screen.queryByRole('button', { name: 'Later' })).toBeNull();
  fireEvent.press(screen.getByRole('button', { name: 'Download update' }));
  expect(openUrl).toHaveBeenCalledWith(URL);
});

test('a lost request frees the next check; a refusal and one that still runs do not', async () => {
  request.mockRejectedValue(new TypeError('Network request failed'));
  await open();
  await comeBack();
  expect(request).toHaveBeenCalledTimes(2);

  const { answer, give } = heldAnswer<Response>();
  request.mockReturnValue(answer);
  await comeBack();
  await comeBack();
  expect(request).toHaveBeenCalledTimes(3);
  await act(async () => give(new Response('', { status: 503 })));
  await comeBack();
  expect(request).toHaveBeenCalledTimes(3);
});

test('a switched-off notice asks nobody', async () => {
  await open(false);
  await comeBack();
  expect(request).not.toHaveBeenCalled();
});
