import { campaignDiscount } from './campaignDiscount';

test.each([
  ['1,000', '750', { reference: 1000, price: 750, savings: 250, percent: 25 }],
  ['999.99', ' 333.33 ', { reference: 999.99, price: 333.33, savings: 666.66, percent: 66 }],
  [1000, '500.5', { reference: 1000, price: 500.5, savings: 499.5, percent: 49 }],
  [
    '90071992547409.91',
    '0.01',
    { reference: 90071992547409.91, price: 0.01, savings: 90071992547409.9, percent: 99 },
  ],
])('from %s to %s is a discount', (reference, price, discount) => {
  expect(campaignDiscount(reference, price)).toEqual({ kind: 'DISCOUNT', ...discount });
});

test.each([
  [undefined, 'x', 'NO_REFERENCE'],
  [' , ', '5', 'NO_REFERENCE'],
  [Number.NaN, '5', 'NO_REFERENCE'],
  ['1000', undefined, 'INVALID'],
  ['1000', '0', 'INVALID'],
  ['0', '5', 'INVALID'],
  ['1000', '-5', 'INVALID'],
  ['1000', '5.', 'INVALID'],
  ['1000.125', '5', 'INVALID'],
  ['90071992547409.92', '5', 'INVALID'],
  ['1000', 1000, 'NOT_A_DISCOUNT'],
])('from %s to %s is %s', (reference, price, kind) => {
  expect(campaignDiscount(reference, price).kind).toBe(kind);
});
