import {
  exactOrderReference,
  formatAge,
  lastEight,
  lastEightOrDash,
  lastSix,
  lowerCode,
  lowerCodeFirstGap,
  percentOf,
  sentenceCode,
  sentenceCodeFirstKept,
  since,
  spacedCode,
  sumOf,
} from './words';

test.each([
  [spacedCode, 'A_B_c', 'A B c'],
  [lowerCode, 'PRICE_BANDS_NOW', 'price bands now'],
  [sentenceCode, 'not_required_yet', 'Not required yet'],
  [sentenceCode, 'AWAITING_RIDER', 'Awaiting rider'],
  [sentenceCode, '', ''],
  [sentenceCodeFirstKept, 'OVER_WITHDRAWAL', 'Over withdrawal'],
  [sentenceCodeFirstKept, 'over_LIMIT', 'over limit'],
  [lowerCodeFirstGap, 'IN_THE_QUEUE', 'in the_queue'],
  [lastEight, 'order-a1b2c3d4', 'A1B2C3D4'],
  [lastEight, 'abc', 'ABC'],
  [lastEightOrDash, '', '—'],
  [lastSix, 'case-a1b2c3', 'A1B2C3'],
])('%p writes "%s" as "%s"', (rule, code, expected) => {
  expect(rule(code)).toBe(expected);
});

const MINUTE = 60_000;
const NOW = Date.parse('2025-03-01T12:00:00Z');
test.each([
  [59 * MINUTE + 29_000, '59 min'],
  [59 * MINUTE + 31_000, '1 h 0 min'],
  [125 * MINUTE, '2 h 5 min'],
  [-5 * MINUTE, '0 min'],
])('a state that is %d ms old has lasted %s', (age, expected) => {
  expect(since(new Date(NOW - age).toISOString(), NOW)).toBe(expected);
});

test.each([
  [-1, '0 min'],
  [60 * MINUTE - 1, '59 min'],
  [60 * MINUTE, '1 h 0 min'],
  [48 * 60 * MINUTE - 1, '47 h 59 min'],
  [48 * 60 * MINUTE, '2 days'],
  [72 * 60 * MINUTE - 1, '2 days'],
])('an age of %d ms is %s', (age, expected) => {
  expect(formatAge(age)).toBe(expected);
});

test.each([
  [' V-7 ', 'id-7', ' V-7 '],
  ['  ', 'id-7', 'id-7'],
  ['  ', '  ', '  '],
  ['  ', '', 'Not recorded'],
  [7, null, 'Not recorded'],
])('an order with the number %j and the id %j is called %j', (reference, id, shown) => {
  expect(exactOrderReference(reference, id)).toBe(shown);
});

test.each([
  ['0.07', 7],
  ['.25', 25],
  ['0.10000', 10],
  ['0.145', 14.5],
  [' 1 ', 100],
  ['0', 0],
])('%s reads as %d percent', (fraction, percent) => {
  expect(percentOf(fraction)).toBe(percent);
});

test('counts that come as texts are added, not joined', () => {
  expect(sumOf(['3', 1, undefined, '2.00'])).toBe(6);
});
