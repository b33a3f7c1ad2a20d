import type { PersonId } from './data/people';
import { createSandbox, type Sandbox } from './sandbox';

const RETURN = 'vemora-operations://google-auth';
const DEVICE = { label: 'Operations app', platform: 'Android' };

let sandbox: Sandbox;
beforeEach(() => {
  sandbox = createSandbox();
});

async function send(method: string, path: string, body?: unknown, token?: string) {
  const response = await sandbox.app.request(path, {
    method,
    headers: {
      'Content-Type': 'application/json',
      ...(token && { Authorization: `Bearer ${token}` }),
    },
    body: body === undefined ? undefined : JSON.stringify(body),
  });
  return { status: response.status, body: await response.json() };
}

/** Goes to the Google page and back, and gives what the finish step was sent and answered. */
async function continueWithGoogle(person: PersonId | '', returnUri = RETURN) {
  const { body: started } = await send('POST', '/auth/vemora/google/start', {
    app: 'OPERATOR',
    returnUri,
  });
  const back = await sandbox.app.request(started.authorizationUrl, {
    method: 'POST',
    headers: { 'Content-Type': 'application/x-www-form-urlencoded' },
    body: `person=${person}`,
  });
  const address = new URL(back.headers.get('Location') ?? '');
  const finish = {
    finishToken: started.finishToken,
    returnCode: address.searchParams.get('vemora_google_code'),
    device: DEVICE,
  };
  return { address, finish, ...(await send('POST', '/auth/vemora/google/finish', finish)) };
}

const signIn = async (person: PersonId) => (await continueWithGoogle(person)).body.result.token;

test('a worker signs in through the Google page, once for each return code', async () => {
  const page = 'http://localhost:8081/google-auth';
  const { address, finish, body } = await continueWithGoogle('fulfilment-officer', page);
  expect(address.href).toContain(`${page}?vemora_google_code=`);
  expect(body).toMatchObject({
    status: 'SIGNED_IN',
    result: { actor: { id: 'fulfilment-officer', type: 'OPERATOR' } },
  });

  const profile = await send('GET', '/operations/workforce/me', undefined, body.result.token);
  expect(profile.body).toMatchObject({
    operatorId: 'fulfilment-officer',
    title: 'FULFILMENT_OFFICER',
    scope: { level: 'CITY', cityName: 'Kampala' },
  });

  expect((await send('POST', '/auth/vemora/google/finish', finish)).status).toBe(400);
  expect((await continueWithGoogle('')).body).toEqual({ status: 'CANCELLED' });
});

test.each([
  'https://example.com/google-auth',
  'http://localhost.example.com/',
  'javascript:alert(1)',
  '//localhost',
  undefined,
])('the Google page leads nobody to %s', async (returnUri) => {
  const answer = await send('POST', '/auth/vemora/google/start', { returnUri });
  expect(answer.status).toBe(400);
});

test('a two-step code is checked, and can expire', async () => {
  const path = '/auth/vemora/login/two-step';
  const { challengeToken, twoStepRequired } = (await continueWithGoogle('two-step')).body.result;
  expect(twoStepRequired).toBe(true);

  expect((await send('POST', path, { challengeToken, code: '111111' })).status).toBe(400);
  const signedIn = await send('POST', path, { challengeToken, code: '123456' });
  expect(signedIn.body.actor).toEqual({ id: 'two-step', type: 'OPERATOR' });

  expect(await send('POST', path, { challengeToken, code: '123456' })).toMatchObject({
    status: 410,
    body: { code: 'AUTH_FLOW_EXPIRED' },
  });
});

test('an older account is linked once, then opens with Google', async () => {
  const { body } = await continueWithGoogle('old-account');
  expect(body).toMatchObject({ status: 'LINK_REQUIRED', resendAfterSeconds: 30 });
  const linked = await send('POST', '/auth/vemora/google/link/verify', {
    linkToken: body.linkToken,
    code: '123456',
    device: DEVICE,
  });
  expect(linked.body.actor.id).toBe('old-account');
  expect((await continueWithGoogle('old-account')).body.status).toBe('SIGNED_IN');
});

test('a new person registers and becomes an applicant, whom the desks refuse', async () => {
  const { body } = await continueWithGoogle('new-person');
  expect(body).toMatchObject({
    status: 'SIGNUP_REQUIRED',
    registrationIdentity: expect.stringMatching(/^[0-9a-f]{64}$/),
  });
  const details = {
    googleSignupToken: body.googleSignupToken,
    fullName: body.fullName,
    dateOfBirth: '1995-03-07',
    phoneNumber: '+256772000111',
    region: 'NORTHERN',
    administrativeUnitId: 'city-gulu',
  };
  const elsewhere = { ...details, region: 'EASTERN' };
  expect(await send('POST', '/auth/vemora/google/signup', elsewhere)).toMatchObject({
    status: 400,
    body: { field: 'administrativeUnitId' },
  });

  const { body: session } = await send('POST', '/auth/vemora/google/signup', details);
  expect(session.actor.type).toBe('CUSTOMER');
  expect((await send('GET', '/operations/my-work', undefined, session.token)).status).toBe(403);
  expect((await continueWithGoogle('new-person')).body.status).toBe('SIGNED_IN');
});

test('an approved applicant is given a staff session', async () => {
  const token = await signIn('approved-applicant');
  const request = { app: 'OPERATOR', device: DEVICE };
  const { body } = await send('POST', '/auth/vemora/app-session', request, token);
  expect(body).toMatchObject({ upgraded: true, actor: { type: 'OPERATOR' } });
  const profile = await send('GET', '/operations/workforce/me', undefined, body.token);
  expect(profile.body).toMatchObject({ status: 'ACTIVE', scope: null, modules: [] });
});

test('a sensitive step waits until the person has confirmed who they are', async () => {
  const token = await signIn('app-pin');
  const disable = () => send('POST', '/auth/vemora/security/two-step/disable', {}, token);
  expect(await disable()).toMatchObject({
    status: 403,
    body: { name: 'StepUpRequiredError', methods: ['APP_PIN', 'CODE'] },
  });
  expect((await send('POST', '/auth/step-up', { secret: '1111' }, token)).status).toBe(400);
  expect((await disable()).status).toBe(403);
  expect((await send('POST', '/auth/step-up', { secret: '2468' }, token)).status).toBe(200);
  expect((await disable()).status).toBe(200);
});

test('signing out the other devices ends their sessions and leaves this one', async () => {
  const [other, here] = [await signIn('ceo'), await signIn('ceo')];
  const path = '/auth/vemora/security';
  await send('POST', `${path}/sessions/sign-out-others`, {}, here);
  expect((await send('GET', path, undefined, other)).status).toBe(401);
  const { sessions } = (await send('GET', path, undefined, here)).body;
  expect(sessions).toEqual([expect.objectContaining({ current: true, deviceLabel: DEVICE.label })]);
});

test('the switches make one part of the service fail or vanish', async () => {
  await send('POST', '/sandbox/switches', { fail: true, path: '/auth/' });
  await send('POST', '/sandbox/switches', { gone: true, path: '/operations/orders' });
  expect((await send('GET', '/auth/vemora/countries')).status).toBe(500);
  await expect(sandbox.app.request('/operations/orders/1')).rejects.toThrow(TypeError);
  expect((await send('GET', '/health')).status).toBe(200);

  await send('POST', '/sandbox/switches', {});
  expect((await send('GET', '/auth/vemora/countries')).status).toBe(200);
});
