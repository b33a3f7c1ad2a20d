import { act, renderHook } from '@testing-library/react-native';
import { heldAnswer } from '../testing/heldAnswer';
import {
  checkConnection,
  isOnline,
  markServedFromCache,
  NetworkUnavailableError,
  RequestTimeoutError,
  requireOnline,
  setOnline,
  startNetworkMonitor,
  subscribeNetwork,
  trackedFetch,
  trackedFetchText,
  useNetworkStatus,
} from './networkMonitor';

const ADDRESS = 'https://service.test/orders';
const transport = jest.fn<Promise<Response>, Parameters<typeof fetch>>();
const realFetch = global.fetch;

const answer = (status: number, text: string | Promise<string> = '') =>
  ({ status, text: async () => text }) as Response;
const later = <T>(ms: number, value: T) =>
  new Promise<T>((resolve) => setTimeout(() => resolve(value), ms));

beforeEach(() => {
  jest.useFakeTimers();
  global.fetch = transport;
  transport.mockReset();
  setOnline(true);
});

afterEach(() => {
  setOnline(true);
  jest.useRealTimers();
  global.fetch = realFetch;
});

test('any answer means online; only a failure before an answer means offline', async () => {
  const changes = jest.fn();
  const stop = subscribeNetwork(changes);
  transport.mockRejectedValue(new TypeError('socket hang up'));
  await expect(trackedFetch(ADDRESS)).rejects.toEqual(new NetworkUnavailableError('No connection'));
  await expect(trackedFetch(ADDRESS)).rejects.toBeInstanceOf(NetworkUnavailableError);
  expect(isOnline()).toBe(false);
  expect(changes).toHaveBeenCalledTimes(1);

  transport.mockResolvedValue(answer(500, 'broken'));
  await expect(trackedFetchText(ADDRESS)).resolves.toMatchObject({ text: 'broken' });
  expect(isOnline()).toBe(true);

  const unreadable = new Error('text cut off');
  transport.mockResolvedValue({ status: 200, text: () => Promise.reject(unreadable) } as Response);
  await expect(trackedFetchText(ADDRESS)).rejects.toBe(unreadable);
  expect(isOnline()).toBe(true);
  stop();
});

test.each([
  { method: undefined, mayHaveReachedServer: false },
  { method: 'get', mayHaveReachedServer: false },
  { method: 'POST', mayHaveReachedServer: true },
])('a $method request without an answer in time leaves the state alone', async (expected) => {
  for (const online of [true, false]) {
    setOnline(online);
    transport.mockReturnValue(later(500, answer(200)));
    const request = trackedFetch(ADDRESS, { method: expected.method }, { timeoutMs: 100 });
    const failure = request.catch((error) => error);
    await jest.advanceTimersByTimeAsync(100);
    expect(await failure).toBeInstanceOf(RequestTimeoutError);
    expect(await failure).toMatchObject({ mayHaveReachedServer: expected.mayHaveReachedServer });
    expect(transport.mock.lastCall?.[1]?.signal?.aborted).toBe(true);

    await jest.advanceTimersByTimeAsync(1000);
    expect(isOnline()).toBe(online);
  }
});

test('what takes long to send, such as photos, has its own time', async () => {
  const photos = { method: 'POST', body: 'x'.repeat(1_000_000) };
  transport.mockReturnValue(later(60_000, answer(200)));
  const sent = trackedFetch(ADDRESS, photos, { timeoutMs: 30_000 });
  await jest.advanceTimersByTimeAsync(60_000);
  await expect(sent).resolves.toMatchObject({ status: 200 });
});

test('the time-out also covers reading the text, and ends with the request', async () => {
  transport.mockResolvedValue(answer(200, later(500, 'slow text')));
  const failure = trackedFetchText(ADDRESS, {}, { timeoutMs: 100 }).catch((error) => error);
  await jest.advanceTimersByTimeAsync(100);
  expect(await failure).toBeInstanceOf(RequestTimeoutError);

  await jest.runAllTimersAsync();
  transport.mockResolvedValue(answer(200, 'quick'));
  await trackedFetchText(ADDRESS, {}, { timeoutMs: 100 });
  expect(jest.getTimerCount()).toBe(0);
});

test('somebody who does not want to wait has the service asked at once', async () => {
  setOnline(false);
  await checkConnection();
  expect(isOnline()).toBe(false);
  startNetworkMonitor(async () => {});
  await checkConnection();
  expect(isOnline()).toBe(true);
});

test('probes while offline until one is answered', async () => {
  setOnline(false);
  const first = jest.fn().mockRejectedValue(new Error('still nothing'));
  startNetworkMonitor(first);
  await jest.advanceTimersByTimeAsync(14_999);
  expect(first).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1);
  expect(first).toHaveBeenCalledTimes(1);

  await jest.advanceTimersByTimeAsync(10_000);
  const second = jest.fn().mockResolvedValue(undefined);
  startNetworkMonitor(second);
  await jest.advanceTimersByTimeAsync(5000);
  expect(first).toHaveBeenCalledTimes(1);
  expect(second).toHaveBeenCalledTimes(1);
  expect(isOnline()).toBe(true);
  expect(jest.getTimerCount()).toBe(0);
});

test('the last failure of an outage that is over asks for the service first', async () => {
  const probe = jest.fn(() => Promise.resolve());
  startNetworkMonitor(probe);
  const loseLate = async () => {
    const lost = heldAnswer<Response>();
    transport.mockReturnValueOnce(lost.answer).mockResolvedValueOnce(answer(200));
    const old = trackedFetch(ADDRESS).catch((error) => error);
    await trackedFetch(ADDRESS);
    lost.give(Promise.reject(new TypeError('socket hang up')));
    expect(await old).toBeInstanceOf(NetworkUnavailableError);
    await jest.advanceTimersByTimeAsync(0);
  };
  await loseLate();
  expect(isOnline()).toBe(true);
  expect(probe).toHaveBeenCalledTimes(1);
  probe.mockRejectedValue(new Error('gone'));
  await loseLate();
  expect(isOnline()).toBe(false);
});

test('screens follow the state and the age of saved data', () => {
  const { result } = renderHook(useNetworkStatus);
  act(() => markServedFromCache(7));
  expect(result.current).toEqual({ online: true, servedFromCacheAt: 7 });
  act(() => setOnline(false));
  expect(result.current).toEqual({ online: false, servedFromCacheAt: 7 });
  act(() => setOnline(true));
  expect(result.current).toEqual({ online: true, servedFromCacheAt: undefined });
});

test('a write is refused while offline', () => {
  expect(() => requireOnline('do this')).not.toThrow();
  setOnline(false);
  expect(() => requireOnline()).toThrow(
    "No connection — cannot this action. Try again when you're back online.",
  );
});
