import { deviceStorage, resolveFileLink, setAuthChallengeHandler, setOnline } from '@vemora/ui';
import { answer, holdNextAnswer, requests, transport } from '../testing/fakeTransport';
import {
  apiFetch,
  apiFetchText,
  captureSessionGuard,
  resolveApiUrl,
  setAuthToken,
  setBaseUrl,
  setSessionRejectedHandler,
  withoutCopies,
} from './client';

const BASE = 'https://service.test';
const ACCOUNT_CHANGED = new Error('Account changed. Open the page again.');
const rejected = jest.fn();

beforeEach(() => {
  rejected.mockReset();
  setBaseUrl(BASE);
  setAuthToken('token-a');
  setSessionRejectedHandler(rejected);
  setAuthChallengeHandler(null);
  setOnline(true);
});

test.each([
  ['a record', { method: 'POST', body: { note: 'x' } }, '{"note":"x"}'],
  ['null', { method: 'PUT', body: null }, 'null'],
  ['a text', { method: 'PATCH', body: 'x' }, '"x"'],
  ['nothing', { method: 'DELETE' }, undefined],
] as const)('a write sends %s as JSON with the token', async (_what, options, body) => {
  transport.mockResolvedValue(answer(200, { done: true }));
  await expect(apiFetch('/operations/notes', options)).resolves.toEqual({ done: true });
  const [address, request] = transport.mock.lastCall ?? [];
  expect(address).toBe(`${BASE}/operations/notes`);
  expect(request).toMatchObject({
    method: options.method,
    headers: { 'Content-Type': 'application/json', Authorization: 'Bearer token-a' },
  });
  expect(request?.body).toBe(body);
});

describe('a write after an answer was lost', () => {
  const HEALTH = `GET ${BASE}/health`;
  const write = () => apiFetch('/operations/notes', { method: 'POST' });
  beforeEach(() => setOnline(false));

  test('goes out when the connection is back', async () => {
    transport.mockImplementation(async () => answer(200, 'true'));
    await expect(write()).resolves.toBe(true);
    expect(requests()).toEqual([HEALTH, `POST ${BASE}/operations/notes`]);
  });

  test('is refused while there is none', async () => {
    transport.mockRejectedValue(new TypeError('Network request failed'));
    await expect(write()).rejects.toThrow(
      "No connection — cannot do this. Try again when you're back online.",
    );
    expect(requests()).toEqual([HEALTH]);
  });

  test('never goes out for whoever has signed in meanwhile', async () => {
    const give = holdNextAnswer();
    const written = write();
    setAuthToken('token-b');
    give(answer(200));
    await expect(written).rejects.toEqual(ACCOUNT_CHANGED);
    expect(requests()).toEqual([HEALTH]);
  });
});

test.each([
  ['/operations/categories', {}, true],
  ['/operations/categories', { live: true }, false],
  ['/operations/finance/overview', {}, false],
  ['/auth/vemora/security', {}, false],
])('without a connection, a copy answers %s with %j: %s', async (path, options, copied) => {
  transport.mockResolvedValueOnce(answer(200, ['first']));
  await apiFetch(path, options);
  transport.mockRejectedValueOnce(new TypeError('Network request failed'));
  const second = apiFetch(path, options);
  if (copied) await expect(second).resolves.toEqual(['first']);
  else await expect(second).rejects.toThrow('No connection');
});

test('one lost answer among others is asked for again before a copy may stand in its place', async () => {
  transport.mockImplementation(async () => answer(200, ['new']));
  transport.mockResolvedValueOnce(answer(200, ['old']));
  await apiFetch('/operations/categories');
  transport.mockImplementationOnce(async () => {
    await apiFetch('/operations/my-work');
    throw new TypeError('Network request failed');
  });
  await expect(apiFetch('/operations/categories')).resolves.toEqual(['new']);
});

test('what a write is held to is never answered by a copy', async () => {
  transport.mockResolvedValueOnce(answer(200, ['first']));
  await apiFetch('/operations/categories');
  transport.mockRejectedValueOnce(new TypeError('Network request failed'));
  const again = withoutCopies(() => apiFetch('/operations/categories'));
  await expect(again).rejects.toThrow('No connection');
});

test('copies lie sealed on the device, under the account that read them', async () => {
  transport.mockResolvedValueOnce(answer(200, ['first']));
  await apiFetch('/operations/categories');
  const keys = (await deviceStorage.getAllKeys?.()) ?? [];
  const copy = keys.find((key) => key.endsWith('_get:/operations/categories')) ?? '';
  expect(copy).toMatch(/^vemora_operations_cache_/);
  await expect(deviceStorage.getItem(copy)).resolves.toMatch(/^enc2:/);

  setAuthToken('token-b');
  transport.mockRejectedValueOnce(new TypeError('Network request failed'));
  await expect(apiFetch('/operations/categories')).rejects.toThrow('No connection');
});

test('an empty answer is null, for a cached read too', async () => {
  transport.mockResolvedValue(answer(204));
  await expect(apiFetch('/operations/my-work')).resolves.toBeNull();
  await expect(apiFetch('/operations/categories')).resolves.toBeNull();
});

test.each([
  [200, '<html>', 'Could not read the answer. Try again.', undefined],
  [500, '<html>', 'Request failed with status 500', undefined],
  [400, { error: 'Too late', conflicts: [1] }, 'Too late', { error: 'Too late', conflicts: [1] }],
  [400, { error: null }, 'Request failed with status 400', { error: null }],
  [400, { error: 17 }, '17', { error: 17 }],
  [400, { error: { code: 1 } }, 'Request failed with status 400', { error: { code: 1 } }],
  [422, ['a'], 'Request failed with status 422', ['a']],
  [422, '"text"', 'Request failed with status 422', undefined],
])('%i with %j fails with "%s"', async (status, sent, message, body) => {
  transport.mockImplementation(async () => answer(status, sent));
  for (const path of ['/operations/my-work', '/operations/categories']) {
    await expect(apiFetch(path)).rejects.toMatchObject({ name: 'ApiError', status, message, body });
  }
});

describe('a demand for a step-up', () => {
  const demand = answer(403, { name: 'StepUpRequiredError', error: 'Confirm it is you' });
  const refund = () => apiFetch('/operations/refunds/r-1', { method: 'POST', body: { ok: 1 } });

  test('once met, repeats the same request', async () => {
    setAuthChallengeHandler(async () => true);
    transport.mockResolvedValueOnce(demand).mockResolvedValueOnce(answer(200, 'true'));
    await expect(refund()).resolves.toBe(true);
    expect(transport.mock.calls[1]?.slice(0, 1)).toEqual(transport.mock.calls[0]?.slice(0, 1));
    expect(transport.mock.calls[1]?.[1].body).toBe('{"ok":1}');
  });

  test('is put only once', async () => {
    const handler = jest.fn(async () => true);
    setAuthChallengeHandler(handler);
    transport.mockResolvedValue(demand);
    await expect(refund()).rejects.toThrow('Confirm it is you');
    expect(handler).toHaveBeenCalledTimes(1);
    expect(transport).toHaveBeenCalledTimes(2);
  });

  test('for a table is met only where its reader asks for that', async () => {
    setAuthChallengeHandler(async () => true);
    transport.mockResolvedValueOnce(demand);
    await expect(apiFetchText('/operations/exports/orders')).rejects.toThrow('Confirm it is you');
    transport.mockResolvedValueOnce(demand).mockResolvedValueOnce(answer(200, 'id,total'));
    await expect(apiFetchText('/operations/treasury/export', { meetsDemands: true })).resolves.toBe(
      'id,total',
    );
    expect(transport).toHaveBeenCalledTimes(3);
  });

  test('when declined, is the failure of the request', async () => {
    transport.mockResolvedValue(demand);
    await expect(refund()).rejects.toThrow('Confirm it is you');
    expect(transport).toHaveBeenCalledTimes(1);
  });

  test('met by another account repeats nothing', async () => {
    setAuthChallengeHandler(async () => {
      setAuthToken('token-b');
      return true;
    });
    transport.mockResolvedValue(demand);
    await expect(refund()).rejects.toEqual(ACCOUNT_CHANGED);
    expect(transport).toHaveBeenCalledTimes(1);
  });
});

test.each([
  ['GET', '/operations/orders', 'token-a', true],
  ['GET', '/operations/categories', 'token-a', true],
  ['GET', '/auth/vemora/security', 'token-a', true],
  ['POST', '/auth/vemora/login/two-step', 'token-a', false],
  ['POST', '/auth/consumer/passkey/finish', 'token-a', false],
  ['GET', '/operations/orders', null, false],
] as const)(
  'a 401 to %s %s with token %s ends the session: %s',
  async (method, path, token, ends) => {
    setAuthToken(token);
    rejected.mockImplementation(() => setAuthToken(null));
    transport.mockResolvedValue(answer(401, { error: 'Sign in' }));
    await expect(apiFetch(path, { method })).rejects.toMatchObject({
      status: 401,
      message: 'Sign in',
    });
    expect(rejected).toHaveBeenCalledTimes(ends ? 1 : 0);
  },
);

describe('an answer that comes after the account changed', () => {
  test.each([
    ['apiFetch, live', () => apiFetch('/operations/orders')],
    ['apiFetch, cached', () => apiFetch('/operations/categories')],
    ['apiFetchText', () => apiFetchText('/operations/export/orders')],
  ])('is dropped by %s, whatever it says', async (_name, call) => {
    for (const late of [answer(200, ['orders of a']), answer(401, { error: 'Sign in' })]) {
      setAuthToken('token-a');
      const give = holdNextAnswer();
      const read = call();
      setAuthToken('token-b');
      give(late);
      await expect(read).rejects.toEqual(ACCOUNT_CHANGED);
    }
    expect(rejected).not.toHaveBeenCalled();
  });

  test('is dropped while its copy is being stored', async () => {
    const storing = jest.spyOn(deviceStorage, 'setItem').mockImplementation(async () => {
      setAuthToken('token-b');
    });
    transport.mockResolvedValue(answer(200, ['categories']));
    await expect(apiFetch('/operations/categories')).rejects.toEqual(ACCOUNT_CHANGED);
    storing.mockRestore();
  });
});

test('a guard holds until the token changes, not when the same one is set again', () => {
  const sameAccount = captureSessionGuard();
  setAuthToken('token-a');
  expect(sameAccount()).toBe(true);
  setAuthToken(null);
  setAuthToken('token-a');
  expect(sameAccount()).toBe(false);
});

test('a text download is the bare text, with the token alone', async () => {
  transport.mockResolvedValueOnce(answer(200, 'id,total\n1,5000'));
  await expect(apiFetchText('/operations/export/orders')).resolves.toBe('id,total\n1,5000');
  expect(transport.mock.lastCall?.[1].headers).toEqual({ Authorization: 'Bearer token-a' });

  transport.mockResolvedValueOnce(answer(401, { error: 'Sign in' }));
  await expect(apiFetchText('/auth/vemora/login')).rejects.toThrow('Sign in');
  expect(rejected).toHaveBeenCalledTimes(1);
});

test.each([
  '/operations/orders/../admins',
  '/operations/orders/%2e%2E/admins',
  '/operations/orders/.',
  '/operations/orders/.%2e?x=1',
  '/operations\\..\\admins',
  '/operations/.\t./admins',
  '//elsewhere.test/orders',
  '/\\elsewhere.test/orders',
  '@elsewhere.test/orders',
  '',
])('the misleading path %j is refused before anything is sent', async (path) => {
  await expect(apiFetch(path)).rejects.toThrow('This link is not valid.');
  await expect(apiFetchText(path)).rejects.toThrow('This link is not valid.');
  expect(transport).not.toHaveBeenCalled();
});

test('dots inside a segment or a query are no harm', async () => {
  transport.mockResolvedValue(answer(200, '1'));
  await expect(apiFetch('/operations/orders/v1..2/.well?next=/../')).resolves.toBe(1);
});

test('files of the service are found at its present address', () => {
  expect(resolveFileLink('/files/1')).toBe(`${BASE}/files/1`);
  expect(resolveApiUrl('//files/1')).toBe(`${BASE}//files/1`);
  expect(resolveApiUrl('https://cdn.test/1')).toBe('https://cdn.test/1');
  setBaseUrl('');
  expect(resolveApiUrl('/files/1')).toBe('/files/1');
  expect(new URL(resolveApiUrl('//cdn.test/1'), BASE).host).toBe('service.test');
});

test('while offline, the service is asked for its health until it answers', async () => {
  jest.useFakeTimers();
  setOnline(false);
  transport.mockResolvedValue(answer(200));
  await jest.advanceTimersByTimeAsync(45_000);
  expect(requests()).toEqual([`GET ${BASE}/health`]);
  jest.useRealTimers();
});
