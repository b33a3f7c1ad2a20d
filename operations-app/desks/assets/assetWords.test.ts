import { deskMoney } from './assetWords';

test.each([
  ['1500000', 'UGX 1,500,000'],
  [0, 'UGX 0'],
  [undefined, 'Amount unavailable'],
  ['', 'Amount unavailable'],
  ['soon', 'Amount unavailable'],
])('the amount %p reads "%s"', (amount, words) => {
  expect(deskMoney(amount)).toBe(words);
});
