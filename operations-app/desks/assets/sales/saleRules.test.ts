import type { SaleMove, VehicleSale } from '../../../api/assets/assetSales';
import {
  actions,
  remainingRefund,
  reviewKey,
  saleAmount,
  status,
  ugxExact,
  validRefund,
} from './saleRules';

const NOW = Date.parse('2026-03-05T09:00:00Z');
const PAYMENT = { payment_id: 'p1', amount: '2500000.50', state: 'CAPTURED', is_test: false };
const ready = (more: Partial<VehicleSale> = {}): VehicleSale => ({
  deal_id: 'd1',
  version: 3,
  listing: { title: 'Toyota Noah' },
  channel: 'B2C',
  currency: 'UGX',
  agreed_price: '2500000.50',
  payment_state: 'CAPTURED',
  settlement_state: 'HELD',
  payments: [PAYMENT],
  moneyMoves: [],
  milestones: [
    { code: 'HANDOVER', required: true, state: 'ACCEPTED' },
    { code: 'TEST_DRIVE', required: false, state: 'WAITING' },
  ],
  ...more,
});
const approved = (more: Partial<VehicleSale> = {}) =>
  ready({ settlement_state: 'APPROVED', completion_approved_at: '2026-03-04T09:00:00Z', ...more });
const move = (state: string, purpose = 'BUYER_REFUND', amount = '500000.25'): SaleMove => ({
  move_id: 'm1',
  purpose,
  amount,
  state,
});

test.each([
  [2500, 'UGX 2,500'],
  ['2500.5', 'UGX 2,500.50'],
  ['2500.00', 'UGX 2,500'],
  ['2500.05', 'UGX 2,500.05'],
  ['123456789012345678901', 'UGX 123,456,789,012,345,678,901'],
  ['-5', 'Amount unavailable'],
  ['1.234', 'Amount unavailable'],
  ['1\n', 'Amount unavailable'],
  [undefined, 'Amount unavailable'],
])('%j is shown as %s', (amount, shown) => expect(ugxExact(amount)).toBe(shown));

test('An amount keeps the currency of its sale', () => {
  expect(saleAmount({ currency: 'KES' }, '1950000.00')).toBe('KES 1950000.00');
  expect(saleAmount({ currency: 'UGX' }, '1950000.00')).toBe('UGX 1,950,000');
  expect(saleAmount({ currency: 'KES' })).toBe('Amount unavailable');
});

test.each<[Partial<VehicleSale>, string]>([
  [{ dispute_open: true, settlement_state: 'REFUNDED' }, 'Problem under review'],
  [{ settlement_state: 'SUSPENDED' }, 'Problem under review'],
  [{ settlement_state: 'PAYOUT_COMPLETED', closed_at: 'x' }, 'Seller transfer recorded'],
  [{ withdrawn_at: 'x' }, 'Sale closed'],
  [{}, 'Buyer payment confirmed'],
  [{ payment_state: 'FAILED' }, 'Buyer payment failed'],
  [{ payment_state: 'PENDING' }, 'Waiting for confirmed payment'],
])('of %j is said: %s', (more, line) => expect(status(ready(more))).toBe(line));

const open = (sale: VehicleSale) => {
  const { approve, payout, refund, review } = actions(sale, NOW);
  return Object.entries({ approve, payout, refund, review })
    .filter(([, may]) => may)
    .map(([name]) => name)
    .join(' ');
};

test.each<[string, VehicleSale, string]>([
  ['all required steps accepted', ready(), 'approve refund review'],
  ['no steps at all', ready({ milestones: [] }), 'refund review'],
  [
    'a required step waiting',
    ready({ milestones: [{ code: 'A', required: true, state: 'W' }] }),
    'refund review',
  ],
  ['a test payment', ready({ payments: [{ ...PAYMENT, is_test: true }] }), 'review'],
  [
    'a payment without the mark',
    ready({ payments: [{ ...PAYMENT, is_test: undefined }] }),
    'review',
  ],
  ['two payments', ready({ payments: [PAYMENT, PAYMENT] }), 'review'],
  [
    'a real and a test payment',
    ready({ payments: [PAYMENT, { ...PAYMENT, is_test: true }] }),
    'review',
  ],
  ['a dispute', approved({ dispute_open: true }), 'refund'],
  ['completion approved', approved(), 'payout refund'],
  [
    'a failed payout',
    approved({ settlement_state: 'PAYOUT_FAILED', moneyMoves: [move('FAILED', 'SELLER_PAYOUT')] }),
    'payout refund',
  ],
  ['a payout made', approved({ moneyMoves: [move('SUCCEEDED', 'SELLER_PAYOUT')] }), ''],
  ['money on its way', approved({ moneyMoves: [move('REQUESTED')] }), ''],
  ['a refund made', approved({ moneyMoves: [move('SUCCEEDED')] }), 'payout refund'],
  [
    'all refunded',
    approved({ moneyMoves: [move('SUCCEEDED', 'BUYER_REFUND', '2500000.50')] }),
    'payout',
  ],
  [
    'a release to come',
    approved({ seller_policy_version: 1, seller_release_at: '2026-03-05T09:00:01Z' }),
    'refund',
  ],
  [
    'a release that has come',
    approved({ seller_policy_version: 1, seller_release_at: '2026-03-05T09:00:00Z' }),
    'payout refund',
  ],
  [
    'an unreadable release',
    approved({ seller_policy_version: 0, seller_release_at: 'soon' }),
    'refund',
  ],
  ['a missing release', approved({ seller_policy_version: 1 }), 'refund'],
  ['a closed sale', approved({ closed_at: '2026-03-05' }), ''],
])('with %s the right decisions are open', (_what, sale, decisions) =>
  expect(open(sale)).toBe(decisions),
);

test('only what the provider has been given is asked about again', () => {
  const { checkMoves, checkPayments } = actions(
    ready({
      payments: [PAYMENT, { ...PAYMENT, state: 'PENDING' }],
      moneyMoves: [move('REQUESTED'), move('UNKNOWN'), move('PROVIDER_SENT'), move('FAILED')],
    }),
    NOW,
  );
  expect(checkMoves.map(({ state }) => state)).toEqual(['UNKNOWN', 'PROVIDER_SENT']);
  expect(checkPayments).toHaveLength(1);
});

test.each<[string, SaleMove[], string | undefined]>([
  ['nothing', [], '2500000.50'],
  ['a part', [move('SUCCEEDED')], '2000000.25'],
  ['a failed refund', [move('FAILED')], '2500000.50'],
  ['all', [move('SUCCEEDED', 'BUYER_REFUND', '2500000.5')], '0.00'],
  ['too much', [move('SUCCEEDED', 'BUYER_REFUND', '2500000.51')], undefined],
  ['an unreadable amount', [move('SUCCEEDED', 'BUYER_REFUND', '1,000')], undefined],
])('after refunds of %s the rest is exact', (_what, moneyMoves, left) =>
  expect(remainingRefund(ready({ moneyMoves }))).toBe(left),
);

test.each([
  ['2500000.50', true],
  ['0.01', true],
  ['2500000.51', false],
  ['0', false],
  ['1.005', false],
  ['100000000000000', false],
  ['', false],
  [' 5', false],
])('a refund of %j may be sent: %s', (entered, may) =>
  expect(validRefund(entered, ready())).toBe(may),
);

test('any change on which a decision rests changes the key', () => {
  expect(reviewKey(ready())).toBe(reviewKey(ready({ channel: 'C2C' })));
  expect(reviewKey(ready())).not.toBe(reviewKey(ready({ payments: [{ ...PAYMENT, state: 'X' }] })));
});
