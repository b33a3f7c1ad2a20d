import type { AttentionItem, CommandCenterSnapshot } from '../../api/commandCenter/commandCenter';
import type { OperationsModule } from '../../api/vocabulary';
import { attentionLine, waysFrom } from './attention';
import { figureCards } from './figures';

const SNAPSHOT: CommandCenterSnapshot = {
  counts: {},
  capped_at: 10,
  attention: [],
  generated_at: '2025-03-03T12:00:00Z',
};
const cards = (snapshot: Partial<CommandCenterSnapshot>) =>
  figureCards({ ...SNAPSHOT, ...snapshot }).map(({ label, value, alert }) => [label, value, alert]);

test('counters tell what they know, and which of them are bad news', () => {
  const counts = {
    failed_deliveries: 10,
    orders_today: 10,
    active_deliveries: 5,
    open_risk_flags: 0,
    open_operations_flags: 1,
    disputes: null,
  };
  expect(cards({ counts, finance: null })).toEqual([
    ['Orders today', '10', false],
    ['Active deliveries', '5', false],
    ['Failed deliveries', '10+', true],
    ['Open risk flags', '0', false],
    ['Open operations flags', '1', true],
  ]);
});

test('finance problems that are missing are none', () => {
  expect(cards({ finance: { settlement_exceptions: 2 } })).toEqual([
    ['Unreconciled payments', '0', false],
    ['Settlement exceptions', '2', true],
    ['Refund payout problems', '0', false],
  ]);
});

const ITEM: AttentionItem = {
  kind: 'PICKUP_OVERDUE',
  refId: 'group-1',
  label: 'Pickup overdue',
  orderId: 'order-00001001',
  agentId: null,
  module: 'DISPATCH',
  since: null,
};

test.each<[labels: string[], item: Partial<AttentionItem>, modules: OperationsModule[]]>([
  [
    ['Order Desk', 'Open order', 'View on map', 'Dispatch', 'Logistics'],
    {},
    ['DISPATCH', 'ORDERS'],
  ],
  [['Open order', 'Logistics'], {}, []],
  [['View on map', 'Dispatch', 'Logistics'], { orderId: null, agentId: 'agent-1' }, ['DISPATCH']],
  [['Open order', 'Refunds'], { module: 'FINANCE' }, ['DISPATCH']],
  [['Disputes'], { module: 'DISPUTES', orderId: null }, ['ORDERS']],
])('the ways are %j from %j for workers of %j', (labels, item, modules) => {
  const ways = waysFrom({ ...ITEM, ...item }, new Set(modules));
  expect(ways.map(({ label }) => label)).toEqual(labels);
});

test('a lost position leads to its delivery and its delivery partner', () => {
  const item = { ...ITEM, kind: 'RIDER_LOCATION_NOT_CURRENT', agentId: 'agent-1' };
  const ways = waysFrom(item, new Set(['DISPATCH']));
  expect(ways).toContainEqual(
    expect.objectContaining({ screen: 'LiveMap', params: { focusAgentId: 'agent-1' } }),
  );
  expect(ways).toContainEqual(
    expect.objectContaining({ params: { tab: 'DELIVERY', groupId: 'group-1' } }),
  );
});

test('an item is named by its order, or else by its own record', () => {
  expect(attentionLine(ITEM)).toBe('Order 00001001');
  expect(attentionLine({ ...ITEM, orderId: null, since: '2025-03-03T12:00:00Z' })).toMatch(
    /^group-1 · since 3 Mar 2025/,
  );
});
