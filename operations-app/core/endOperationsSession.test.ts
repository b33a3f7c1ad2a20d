import { answer, requests, transport } from '../testing/fakeTransport';
import { endOperationsSession, setBaseUrl } from './client';

const BASE = 'https://service.test';
const PUSH = `DELETE ${BASE}/operations/push-token`;
const LOGOUT = `POST ${BASE}/auth/logout`;

beforeEach(() => {
  jest.useFakeTimers();
  setBaseUrl(BASE);
});
afterEach(() => jest.useRealTimers());

test('takes the push token off the account, then signs out, with the token of the ended session', async () => {
  transport.mockResolvedValue(answer(500));
  await endOperationsSession('token-a', (remove) => remove('device-1'));
  expect(requests()).toEqual([PUSH, LOGOUT]);
  for (const [, request] of transport.mock.calls) {
    expect(request.headers).toMatchObject({ Authorization: 'Bearer token-a' });
  }
  expect(transport.mock.calls.map(([, request]) => request.body)).toEqual([
    '{"token":"device-1"}',
    undefined,
  ]);
});

test.each([
  ['fails', () => Promise.reject(new Error('no permission')), 0],
  ['hangs', () => new Promise<void>(() => {}), 5_000],
])('signs out all the same when the removal %s', async (_how, unregister, waited) => {
  transport.mockRejectedValue(new TypeError('Network request failed'));
  const ended = endOperationsSession('token-a', unregister);
  if (waited) {
    await jest.advanceTimersByTimeAsync(waited - 1);
    expect(requests()).toEqual([]);
  }
  await jest.advanceTimersByTimeAsync(1);
  expect(requests()).toEqual([LOGOUT]);
  await expect(ended).resolves.toBeUndefined();
});
