import { commerceLabel, visibleOrderReference } from './orderWords';

test.each([
  ['VM-1001', ' VM-1001 ', 'order-00001001'],
  ['Ref ABCD1234', '  ', 'xyz-abcd1234'],
  ['Ref A1', null, 'a1'],
])('an order is called %s', (reference, order_number, order_id) => {
  expect(visibleOrderReference({ order_number, order_id })).toBe(reference);
});

test.each([
  ['Wholesale', 'B2B', 'POS'],
  ['Personal sale', 'C2C', null],
  ['POS sale', 'B2C', 'POS'],
  ['Customer order', 'B2C', undefined],
  [undefined, 'G2C', 'POS'],
])('%s', (label, commerce_model, origin_channel) => {
  expect(commerceLabel({ commerce_model, origin_channel })).toBe(label);
});
