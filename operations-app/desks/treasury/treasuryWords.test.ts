import { formatAmount, midnight, moneyText } from './treasuryWords';

test.each([
  ['', 'UGX', '—'],
  [undefined, 'UGX', '—'],
  ['1500', 'UGX', 'UGX 1,500'],
  ['1500', 'KES', '1,500 KES'],
])('%p in %s is written %s', (amount, currency, written) => {
  expect(formatAmount(amount, currency)).toBe(written);
});

test.each([
  ['1250.50', '1250.50'],
  ['1,250', undefined],
  ['12.345', undefined],
  ['1234567890123', undefined],
])('the amount %s is sent as %p', (typed, sent) => expect(moneyText.read(typed)).toBe(sent));

test('a day is sent as its midnight, one that does not exist not at all', () => {
  expect(midnight.read('2024-05-31')).toBe('2024-05-31T00:00:00Z');
  expect(midnight.read('2024-02-31')).toBeUndefined();
});
