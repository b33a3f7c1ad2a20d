import { deliveryWords, goodsWords, itemWords, pickupWords, shareWords } from './orderLines';

test.each([
  [['a', 'b', 'c'], 'a · b · c'],
  [['a', 'b', 'c', 'd', 'e'], 'a · b · c · +2 more'],
  [undefined, ''],
])('goods %j are named as "%s"', (names, expected) => {
  expect(itemWords(names)).toBe(expected);
});

test('what is missing in an order is a dash', () => {
  expect(goodsWords({ product_name: 'Rice', quantity: 2, price_source: 'LIST_PRICE' })).toBe(
    'Rice: 2 x - (list price)',
  );
  expect(deliveryWords({ quoted_fee: '5000' })).toBe('Delivery: - · - · fee UGX 5,000');
  expect(pickupWords({ warehouse: { address: 'Market Street' } })).toBe(
    'Pickup: main business location (Market Street)',
  );
  expect(shareWords({ side: 'BUYER', unallocated: false, amount: '250' })).toBe(
    'Ward Manager share (buyer side): UGX 250 on - at -%',
  );
});

test('a Ward Manager’s share has its rate in percent, or why nobody has it', () => {
  const share = {
    side: 'SELLING_WHOLESALER',
    unallocated: false,
    amount: '250',
    base_after_collection_fee: '10000',
    rate: '0.025',
    status: 'EARNED',
  };
  expect(shareWords(share)).toBe(
    'Ward Manager share (seller side): UGX 250 on UGX 10,000 at 2.5% · earned',
  );
  expect(shareWords({ side: 'BUYER', unallocated: true, reason: 'no manager' })).toBe(
    'Ward Manager share (buyer side): not paid (no manager)',
  );
});
