import { registrationNeedsGoogle, sameRegistrationDraft } from './registrationDraft';

const NOW = 2_000_000_000;
const IDENTITY = 'a1'.repeat(32);
const EMAIL = 'amina@example.com';
const draft = (savedAt: number, identity = IDENTITY) => ({
  identity,
  email: EMAIL,
  savedAt,
  details: {
    fullName: 'Amina Nakato',
    dateOfBirth: '1990-01-31',
    phoneNumber: '+256701234567',
    region: 'C',
    administrativeUnitId: 'kampala',
  },
});

test.each([
  ['one millisecond short of its end', draft(NOW - 899_999), IDENTITY, EMAIL, true],
  ['at its end', draft(NOW - 900_000), IDENTITY, EMAIL, false],
  ['from the future', draft(NOW + 1), IDENTITY, EMAIL, false],
  ['without a time', draft(Number.NaN), IDENTITY, EMAIL, false],
  ['of another address', draft(NOW), IDENTITY, 'else@example.com', false],
  ['of another account', draft(NOW), 'b2'.repeat(32), EMAIL, false],
  ['with an identity in capitals', draft(NOW, 'A1'.repeat(32)), 'A1'.repeat(32), EMAIL, false],
  ['with a short identity', draft(NOW, 'a'.repeat(63)), 'a'.repeat(63), EMAIL, false],
  ['that is missing', undefined, IDENTITY, EMAIL, false],
])('a draft %s', (_case, candidate, identity, email, accepted) => {
  expect(sameRegistrationDraft(candidate, identity, email, NOW)).toBe(
    accepted ? candidate : undefined,
  );
});

test('a sign-up that may have gone through is settled with Google', () => {
  const statuses = [undefined, 0, 201, 408, 409, 410, 503, 400, 401, 403, 404, 422, 429];
  expect(statuses.filter(registrationNeedsGoogle)).toEqual([undefined, 0, 201, 408, 409, 410, 503]);
});
