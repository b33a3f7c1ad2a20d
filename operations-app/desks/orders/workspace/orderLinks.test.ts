import type { OrderLine, OrderWorkspace } from '../../../api/orders/orderWorkspace';
import type { OperationsModule } from '../../../api/vocabulary';
import { orderLinks } from './orderLinks';

const AT = '2026-03-01T08:00:00Z';

const line = (changes: Partial<OrderLine> = {}): OrderLine => ({
  order_line_id: 'l',
  merchant: { name: 'Mama Rose Kitchen' },
  line_subtotal: '1000',
  line_state: 'READY',
  refunds: [],
  ...changes,
});
const parcel = (fulfillment_group_id: string) => ({
  fulfillment_group_id,
  state: 'PICKED_UP',
  state_entered_at: AT,
});
const refund = {
  refund_id: 'r',
  amount: '1',
  status: 'REQUESTED',
  reason_code: 'X',
  created_at: AT,
};
const flag = (status: string) => ({
  flag_id: status,
  reason: 'MERCHANT_DELAY',
  status,
  created_at: AT,
});
const FOOD = [{ id: 'i', quantity: 1, name: 'Rolex', choices: [] }];

const order = (state: string, lines: OrderLine[], flags: string[] = []): OrderWorkspace => ({
  generated_at: AT,
  order: {
    order_id: 'o',
    state,
    fulfillment_type: 'DELIVERY',
    created_at: AT,
    state_entered_at: AT,
  },
  customer: { display_name: 'Betty', business_buyer: false },
  lines,
  flags: flags.map(flag),
  payments: [],
  timeline: [],
  timeline_capped_at: 50,
});

const OPEN = 'Open full order';
test.each<[what: string, OrderWorkspace, OperationsModule[], string[]]>([
  ['a pickup order', order('READY', [line()]), ['DISPATCH', 'CHAT'], [OPEN]],
  [
    'an order on its way',
    order('READY', [line(), line({ parcel: parcel('g2') }), line({ parcel: parcel('g3') })]),
    ['DISPATCH'],
    [OPEN, 'View on map', 'Logistics'],
  ],
  [
    'a refund without the right to decide it',
    order('READY', [line({ refunds: [refund] })]),
    ['DISPUTES'],
    [OPEN],
  ],
  [
    'a refund',
    order('READY', [line({ refunds: [refund] })]),
    ['FINANCE'],
    [OPEN, 'Review refund', 'Payments', 'Ledger'],
  ],
  [
    'a disputed food order that was delayed',
    order('DISPUTED', [line(), line({ food_items: FOOD })], ['CLEARED', 'OPEN']),
    ['DISPUTES', 'DISPATCH'],
    [OPEN, 'Food complaints', 'Review food complaint', 'Help with delayed food'],
  ],
  [
    'held goods whose delay is over',
    order('HELD_FOR_INVESTIGATION', [line()], ['CLEARED']),
    ['DISPUTES', 'DISPATCH'],
    [OPEN, 'Open dispute case'],
  ],
])('%s offers its ways', (_what, workspace, modules, labels) => {
  const links = orderLinks(workspace, new Set(modules));
  expect(links.map(({ label }) => label)).toEqual(labels);
});

test('of several parcels the first is the one that is followed', () => {
  const workspace = order('READY', [
    line(),
    line({ parcel: parcel('g2') }),
    line({ parcel: parcel('g3') }),
  ]);
  expect(orderLinks(workspace, new Set(['DISPATCH'])).slice(1)).toMatchObject([
    { screen: 'LiveMap', params: { focusOrderId: 'o' } },
    { screen: 'Logistics', params: { groupId: 'g2' } },
  ]);
});
