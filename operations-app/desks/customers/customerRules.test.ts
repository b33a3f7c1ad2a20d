import {
  canSearchCustomer,
  customerLabel,
  eligibleVerificationActions,
  validRestrictionDate,
  verificationDecisions,
} from './customerRules';

test.each([
  ['REQUIRED', 'Waiting for customer'],
  ['NOT_REQUIRED', 'Not required'],
  ['SIGN_IN', 'Sign in'],
  ['constructor', 'Constructor'],
])('%s reads "%s"', (code, label) => expect(customerLabel(code)).toBe(label));

test.each([
  ['ab', false],
  [' ab ', false],
  [' abc ', true],
  ['a'.repeat(100), true],
  ['a'.repeat(101), false],
])('"%s" can be searched: %s', (text, can) => expect(canSearchCustomer(text)).toBe(can));

test.each([
  ['', true],
  ['  ', true],
  ['2028-02-29', true],
  ['2026-02-29', false],
  ['2026-13-01', false],
  ['2026-1-01', false],
  ['2026-01-01T10:00', false],
  [' 2026-01-01', false],
])('a restriction may end on "%s": %s', (text, may) =>
  expect(validRestrictionDate(text)).toBe(may),
);

test.each([
  ['PENDING', ['VERIFIED', 'FAILED']],
  ['IN_REVIEW', ['VERIFIED', 'FAILED']],
  ['VERIFIED', ['REVOKED']],
  ['REQUIRED', []],
  ['FAILED', []],
])('a verification that is %s can become %j', (status, decisions) =>
  expect(verificationDecisions(status)).toEqual(decisions),
);

test('what leads to help or to a verification never waits for one', () => {
  const actions = ['SIGN_IN', 'PLACE_ORDER', 'VIEW_ACCOUNT', 'VIEW_ORDERS', 'USE_POINTS'];
  expect(
    eligibleVerificationActions([...actions, 'CONTACT_SUPPORT', 'ACCESS_VERIFICATION']),
  ).toEqual(['PLACE_ORDER', 'USE_POINTS']);
});
