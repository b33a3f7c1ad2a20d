import { refundUpTo } from './claimRules';

test.each([
  ['1000.5', true],
  ['78200.50', true],
  ['78200.51', false],
  ['1000.555', false],
  ['0', false],
  ['0.00', false],
  ['-5', false],
  ['1e3', false],
])('a refund of %s for a claim of 78200.5: %s', (typed, fits) => {
  expect(refundUpTo('78200.5').read(typed)).toBe(fits ? typed : undefined);
});

test('large amounts are compared to the hundredth', () => {
  const { read } = refundUpTo('90071992547409931.10');
  expect(read('90071992547409931.11')).toBeUndefined();
  expect(read('90071992547409931.10')).toBeDefined();
});

test('nothing can be compared with an amount that is missing', () => {
  expect(refundUpTo(null).read('1')).toBeUndefined();
});
