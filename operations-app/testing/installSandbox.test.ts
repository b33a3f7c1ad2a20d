import { installSandbox } from './installSandbox';

const sandbox = installSandbox();

const get = (address: string, token?: string, signal?: AbortSignal) =>
  fetch(address, { signal, headers: token ? { Authorization: `Bearer ${token}` } : {} });

test('a signed-in worker is answered at any address', async () => {
  const { token, operatorId } = sandbox.signInAs('risk-officer');
  for (const base of ['', 'https://api.example.com']) {
    const answer = await get(`${base}/operations/workforce/me`, token);
    expect(await answer.json()).toMatchObject({ operatorId });
  }
});

test('an answer can be changed for good or once, and what was sent can be read', async () => {
  const register = () => fetch('/operations/push-token', { method: 'POST', body: '{"token":"t"}' });
  sandbox.answer('POST', '/operations/push-token', 503, { error: 'Closed.' });
  sandbox.answerOnce('POST', '/operations/push-token', 200);
  expect(await (await register()).text()).toBe('');
  expect(await (await register()).json()).toEqual({ error: 'Closed.' });
  expect(sandbox.sentTo('POST', '/operations/push-token')).toEqual([
    { token: 't' },
    { token: 't' },
  ]);
});

test('the next test has a fresh world', async () => {
  expect(sandbox.sentTo('POST', '/operations/push-token')).toEqual([]);
  expect((await fetch('/operations/push-token', { method: 'POST' })).status).toBe(401);
});

test('a slow answer can be given up, and a service that is gone rejects', async () => {
  sandbox.switches.set({ slowMs: 60_000 });
  const controller = new AbortController();
  const waiting = get('/health', undefined, controller.signal);
  controller.abort();
  await expect(waiting).rejects.toMatchObject({ name: 'AbortError' });

  sandbox.switches.set({ gone: true });
  await expect(get('/health')).rejects.toThrow(TypeError);
});
