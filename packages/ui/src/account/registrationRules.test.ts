import {
  birthDateYears,
  normalizeConsumerFullName,
  normalizeConsumerRegistrationPhone,
  registrationUnitOptions,
  validateConsumerBirthDate,
  validRegistrationLocation,
} from './registrationRules';

test.each([
  ['  Sarah   Namukasa ', 'Sarah Namukasa'],
  ['A', undefined],
  ['12', undefined],
  ['a'.repeat(100), 'a'.repeat(100)],
  ['a'.repeat(101), undefined],
])('the name "%s" becomes %s', (typed, name) => {
  expect(normalizeConsumerFullName(typed)).toBe(name);
});

test.each([
  ['0701 234 567', '+256701234567'],
  ['(0701) 234-567', '+256701234567'],
  ['256701234567', '+256701234567'],
  ['+256 0701 234 567', undefined],
  ['+256 701 234 56', undefined],
  ['0044 20 7946 0000', '+442079460000'],
  ['+1 202 555 0100', '+12025550100'],
  ['0701 23', undefined],
  ['+1234567', undefined],
  ['call me', undefined],
])('the phone number %s becomes %s', (typed, phone) => {
  expect(normalizeConsumerRegistrationPhone(typed)).toBe(phone);
});

const INVALID = 'Choose a valid date of birth.';

test.each([
  ['7', '3', '1990', { iso: '1990-03-07' }],
  ['15', '', '1990', { error: 'Choose your day, month and year of birth.' }],
  ['31', '4', '1990', { error: INVALID }],
  ['16', '6', '2026', { error: INVALID }],
  ['15', '6', '1905', { error: INVALID }],
  ['15', '6', '2008', { iso: '2008-06-15' }],
  ['16', '6', '2008', { error: 'You must be 18 or older to create a Vemora account.' }],
])('born on %s.%s.%s', (day, month, year, check) => {
  const now = new Date('2026-06-15T12:00:00Z');
  expect(validateConsumerBirthDate({ day, month, year }, now)).toEqual(check);
});

test('the years to choose from go back 121 years, in UTC', () => {
  const years = birthDateYears(new Date('2025-12-31T23:59:59Z'));
  expect([years.length, years[0], years.at(-1)]).toEqual([122, '2025', '1904']);
});

const units = [
  { unitId: 'u1', name: 'Tororo', type: 'DISTRICT', region: 'E' },
  { unitId: 'u2', name: 'Mbale', type: 'CITY', region: 'E' },
  { unitId: 'u3', name: 'Gulu', type: 'CITY', region: 'N' },
];

test('districts are named and sorted in the guided form only', () => {
  const labels = (region: string, guided: boolean) =>
    registrationUnitOptions(units, region, guided).map(({ label }) => label);
  expect(labels('E', true)).toEqual(['Mbale City', 'Tororo District']);
  expect(labels('E', false)).toEqual(['Tororo', 'Mbale City']);
  expect(labels('', true)).toEqual([]);
});

test.each([
  ['E', 'u1', true, true],
  ['E', 'u3', true, false],
  ['W', 'u1', false, false],
  ['', '', false, false],
])('region "%s" with district "%s"', (region, unitId, validRegion, validUnit) => {
  const regions = [{ region: 'E', name: 'Eastern' }];
  expect(validRegistrationLocation(regions, units, region, unitId)).toEqual({
    validRegion,
    validUnit,
  });
});
