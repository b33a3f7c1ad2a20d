import { isRestorableSession, operationsSessionFromResponse, sessionExpiryDelay } from './session';

const NOW = Date.UTC(2026, 0, 1);
const HOUR = 3_600_000;
const inHours = (hours: number) => new Date(NOW + hours * HOUR).toISOString();
const session = {
  token: 'token-a',
  operatorId: 'worker-a',
  expiresAt: inHours(1),
  actorType: 'OPERATOR',
};

test.each([
  ['staff', {}, true],
  ['an applicant', { actorType: 'CUSTOMER' }, true],
  ['another application’s account', { actorType: 'MERCHANT' }, false],
  ['a session that ends now', { expiresAt: inHours(0) }, false],
  ['a session without an end', { expiresAt: undefined }, false],
  ['an end that is no time', { expiresAt: 'soon' }, false],
  ['a blank token', { token: ' ' }, false],
  ['a numeric id', { operatorId: 7 }, false],
])('%s can be restored: %s', (_who, changes, restorable) => {
  expect(isRestorableSession({ ...session, ...changes }, NOW)).toBe(restorable);
});

test('a sign-in answer becomes a session, or fails', () => {
  const expiresAt = new Date(Date.now() + HOUR).toISOString();
  const answer = { token: 'token-a', actor: { id: 'worker-a', type: 'OPERATOR' }, expiresAt };
  expect(JSON.stringify(operationsSessionFromResponse(answer))).toBe(
    `{"token":"token-a","operatorId":"worker-a","expiresAt":"${expiresAt}","actorType":"OPERATOR"}`,
  );
  expect(() => operationsSessionFromResponse({ ...answer, actor: null })).toThrow(
    'Could not sign in. Continue with Google to try again.',
  );
  // A new session is never over: the device's clock is ahead.
  const yesterday = new Date(Date.now() - 24 * HOUR).toISOString();
  expect(() => operationsSessionFromResponse({ ...answer, expiresAt: yesterday })).toThrow(
    /date or time of this device is wrong/,
  );
});

test.each([
  [inHours(0.5), HOUR / 2],
  [inHours(1.5), HOUR],
  [inHours(24 * 60), HOUR],
  [inHours(-1), 0],
  ['soon', 0],
])('a session that ends at %s is looked at again after %i ms', (expiresAt, delay) => {
  expect(sessionExpiryDelay(expiresAt, NOW)).toBe(delay);
});
