import { fakeWebPage } from '../testing/fakeWebPage';
import type { AppCode } from './accountKit';

const DEVICE = { label: 'Operations app', platform: 'Android' };
const DETAILS = {
  fullName: 'Amina Nakato',
  dateOfBirth: '1990-01-31',
  phoneNumber: '+256701234567',
  region: 'C',
  administrativeUnitId: 'kampala',
};
const SESSION = { token: 't', actor: { id: '1', type: 'CUSTOMER' }, expiresAt: '2030-01-01' };
const INVITE = 'WAAAAAAAAAA';
const REFERRAL = 'REFER234';
const REFERRAL_KEY = 'vemora.referralCode';

/** The kit of an application, with the requests that it sent as they travel. */
function load(app: AppCode = 'OPERATOR', kept: Record<string, string> = {}) {
  jest.resetModules();
  const page = fakeWebPage({}, kept);
  jest.doMock('../platform/pageContext', () => ({ pageContext: page.pageContext }));
  const kit = require('./accountKit') as typeof import('./accountKit');
  const sent: [string, unknown][] = [];
  const answer = jest.fn(async (): Promise<unknown> => SESSION);
  kit.configureAccountKit({
    app,
    device: () => DEVICE,
    request: (path, options) => {
      sent.push([path, options && JSON.parse(JSON.stringify(options))]);
      return answer();
    },
  });
  const invite = require('./workerInvite') as typeof import('./workerInvite');
  const apis = {
    ...(require('./accountApi') as typeof import('./accountApi')),
    ...(require('./onboardingApi') as typeof import('./onboardingApi')),
    ...(require('./securitySettingsApi') as typeof import('./securitySettingsApi')),
  };
  return { ...apis, invite, page, sent, answer };
}

test('nothing is sent before the application has configured the kit', async () => {
  jest.resetModules();
  const { accountApi } = require('./accountApi') as typeof import('./accountApi');
  await expect(accountApi.countries()).rejects.toThrow(
    'configureAccountKit() must be called before the Vemora account screens are used',
  );
});

describe('signing up with Google', () => {
  test.each([
    ['a typed code', ' typed99 ', INVITE, 'typed99'],
    ['the invite of a worker', '  ', INVITE, INVITE],
    ['the referral', undefined, undefined, REFERRAL],
  ])('sends %s first', async (_case, invitationCode, invited, expected) => {
    const kit = load('RIDER', { [REFERRAL_KEY]: REFERRAL, 'vemora.referralVisitorToken': 'v1' });
    if (invited) kit.invite.setWorkerInvite(invited);

    await expect(
      kit.accountApi.googleSignup('g1', { ...DETAILS, invitationCode }, DEVICE),
    ).resolves.toBe(SESSION);
    expect(kit.sent).toEqual([
      [
        '/auth/vemora/google/signup',
        {
          method: 'POST',
          body: {
            googleSignupToken: 'g1',
            ...DETAILS,
            invitationCode: expected,
            referralVisitorToken: 'v1',
            device: DEVICE,
          },
        },
      ],
    ]);
  });

  test('sends no code when there is none', async () => {
    const kit = load();
    await kit.accountApi.googleSignup('g1', { ...DETAILS, invitationCode: ' ' }, DEVICE);
    expect(kit.sent[0]?.[1]).toEqual({
      method: 'POST',
      body: { googleSignupToken: 'g1', ...DETAILS, device: DEVICE },
    });
  });

  test.each<[AppCode, string | undefined, string | undefined]>([
    ['MERCHANT', 'typed99', 'TYPED99'],
    ['MERCHANT', undefined, undefined],
    ['OPERATOR', 'typed99', undefined],
  ])('in %s with the code %s keeps the referral %s', async (app, invitationCode, kept) => {
    const kit = load(app, { [REFERRAL_KEY]: REFERRAL });
    kit.invite.setWorkerInvite(INVITE);
    await kit.accountApi.googleSignup('g1', { ...DETAILS, invitationCode }, DEVICE);
    expect(kit.page.stored.get(REFERRAL_KEY)).toBe(kept);
    expect(kit.invite.pendingWorkerInvite()).toBeUndefined();
  });

  test('keeps every code when it fails', async () => {
    const kit = load('OPERATOR', { [REFERRAL_KEY]: REFERRAL });
    kit.invite.setWorkerInvite(INVITE);
    kit.answer.mockRejectedValue(new Error('No connection'));
    await expect(kit.accountApi.googleSignup('g1', DETAILS, DEVICE)).rejects.toThrow(
      'No connection',
    );
    expect(kit.invite.pendingWorkerInvite()).toBe(INVITE);
    expect(kit.page.stored.get(REFERRAL_KEY)).toBe(REFERRAL);
  });
});

test('an application carries the pending invite of a worker', async () => {
  const kit = load();
  kit.invite.setWorkerInvite(INVITE);
  await kit.onboardingApi.start('operator', { note: 'x' });
  expect(kit.sent).toEqual([
    [
      '/auth/vemora/applications',
      { method: 'POST', body: { kind: 'operator', data: { note: 'x', workerInvite: INVITE } } },
    ],
  ]);
});

test('calls go to their own paths, with ids encoded', async () => {
  const { accountApi, onboardingApi, securitySettingsApi, sent } = load();
  await onboardingApi.mine();
  await onboardingApi.update('a/1', { x: 1 }, 7);
  await onboardingApi.removePayout('a1', 'p?2');
  await onboardingApi.respondInvitation('m1', true);
  await onboardingApi.respondPudoInvitation('m1', false);
  await onboardingApi.validateInvitationCode('C', 'MERCHANT');
  await securitySettingsApi.revokeSession('s 1');
  await accountApi.appSession(DEVICE);
  expect(sent).toEqual([
    ['/auth/vemora/applications?app=OPERATOR', undefined],
    [
      '/auth/vemora/applications/a%2F1',
      { method: 'PATCH', body: { data: { x: 1 }, expectedVersion: 7 } },
    ],
    ['/auth/vemora/applications/a1/payout-accounts/p%3F2', { method: 'DELETE' }],
    ['/auth/vemora/company-invitations/m1/accept', { method: 'POST', body: {} }],
    ['/auth/vemora/pudo-company-invitations/m1/decline', { method: 'POST', body: {} }],
    ['/invite-earn/validate', { method: 'POST', body: { code: 'C', channel: 'MERCHANT' } }],
    ['/auth/vemora/security/sessions/s%201', { method: 'DELETE' }],
    ['/auth/vemora/app-session', { method: 'POST', body: { app: 'OPERATOR', device: DEVICE } }],
  ]);
});

test('an id that would change the path is refused before anything is sent', async () => {
  const { onboardingApi, securitySettingsApi, sent } = load();
  await expect(securitySettingsApi.removeContact('..')).rejects.toThrow('This link is not valid.');
  await expect(onboardingApi.submit('.')).rejects.toThrow('This link is not valid.');
  expect(sent).toEqual([]);
});
