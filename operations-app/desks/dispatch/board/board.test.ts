/*
 * Checks the pure functions behind the dispatch board: the wording of a delivery, the figures and
 * their alerts, the lookup of tabs and the map markers. Nothing is rendered or fetched here. Cases
 * are made by spreading a few fields over a base such as `ROW` or `QUIET`, so a case shows only
 * what sets it apart. Ages count from the fixed `READ_AT`, which keeps the results independent of
 * the clock.
 */
import { formatDateTime } from '@vemora/ui';
import type {
  DispatchBoardRow,
  DispatchMetrics,
  DispatchRider,
} from '../../../api/dispatch/dispatch';
import { deliveryLine, pickedUpWords, progressWords } from './deliveryWords';
import { dispatchMap } from './dispatchMap';
import { boardTabOf, dispatchTab, dispatchTabs } from './dispatchTabs';
import { metricsCards, waitingByAge, waitWords } from './metricsCards';

const READ_AT = Date.parse('2025-03-03T12:00:00Z');
const ago = (minutes: number) => new Date(READ_AT - minutes * 60_000).toISOString();

/**
 * A delivery that has waited 65 minutes, hence "1 h 5 min" wherever a case leaves
 * `state_entered_at` alone.
 */
const ROW: DispatchBoardRow = {
  fulfillment_group_id: 'group-1',
  order_id: 'order-00001001',
  merchant: { name: 'Mama Rose Kitchen', area: 'Ntinda' },
  delivery_area: 'Kololo',
  state: 'AWAITING_RIDER_ASSIGNMENT',
  state_entered_at: ago(65),
  rider_assigned_at: null,
  pickup_deadline_at: null,
  rider_arrived_at: null,
  rider_arrival_verified: false,
  merchant_ready_at: null,
  rider: null,
  shared_vehicle_load: false,
  warnings: [],
  pickup: { lat: 0.35, lng: 32.61 },
};
const assigned = { state: 'RIDER_ASSIGNED', rider_assigned_at: ago(7) };
/**
 * Expected times go through the same formatter as the code under test, so the cases don't depend
 * on the format or time zone of the machine.
 */
const at = formatDateTime(ago(2));

test.each<[words: string, row: Partial<DispatchBoardRow>]>([
  ['waiting 1 h 5 min', {}],
  ['assigned 7 min ago', assigned],
  [`assigned 7 min ago · pickup by ${at}`, { ...assigned, pickup_deadline_at: ago(2) }],
  ['assigned', { ...assigned, rider_assigned_at: null }],
  [
    `delivery partner at merchant since ${at} (not GPS verified) · merchant not ready`,
    { ...assigned, rider_arrived_at: ago(2) },
  ],
  [
    `delivery partner at merchant since ${at} (GPS verified) · merchant ready`,
    {
      ...assigned,
      rider_arrived_at: ago(2),
      rider_arrival_verified: true,
      merchant_ready_at: ago(9),
    },
  ],
  ['picked up · 1 h 5 min', { state: 'PICKED_UP' }],
  ['out for delivery · 1 h 5 min', { state: 'OUT_FOR_DELIVERY' }],
])('a delivery is "%s"', (words, row) => {
  expect(progressWords({ ...ROW, ...row }, READ_AT)).toBe(words);
});

// Covers the fallbacks: no areas on either side, and a delivery partner without a name who is
// shown by id.
test('a line tells the way, the delivery partner and the shared load', () => {
  const rider = { id: 'rider-1', name: null, location_state: 'LAST_KNOWN_OFFLINE' as const };
  const merchant = { name: 'Mama Rose Kitchen', area: null };
  const row = { ...ROW, merchant, delivery_area: null, rider, shared_vehicle_load: true };
  expect(deliveryLine(row, READ_AT)).toBe(
    'Merchant area unknown → delivery area unknown · waiting 1 h 5 min' +
      ' · delivery partner rider-1 (GPS offline · last known) · shared vehicle load',
  );
  // `ROW` has no delivery partner, so both the name and the GPS part become dashes.
  expect(pickedUpWords(ROW)).toMatch(/Delivery Partner — · GPS —\.$/);
});

// Pins the edges: 59,999 ms is still under a minute and isn't rounded up to one, while 90,000 ms
// is 1.5 minutes and rounds to 2.
test.each([
  [null, '—'],
  [59_999, '<1 min'],
  [60_000, '1 min'],
  [90_000, '2 min'],
])('a wait of %p ms is written as %s', (wait, words) => {
  expect(waitWords(wait)).toBe(words);
});

/**
 * Set just short of every alert: the oldest wait is exactly 15 minutes, and nobody is available
 * but nothing waits either.
 */
const QUIET: DispatchMetrics = {
  waiting_for_rider: 0,
  riders_available: 0,
  riders_on_jobs: 3,
  pickup_overdue: 0,
  no_rider_accepted: 0,
  delivery_failed: 0,
  riders_with_location_not_current: 0,
  oldest_waiting_ms: 900_000,
  average_waiting_ms: null,
  age_buckets: [
    { label: 'under 10 min', count: 2 },
    { label: 'over 10 min', count: 0 },
  ],
};
// One millisecond more tips the oldest wait over its limit. A single waiting delivery raises two
// cards, because `QUIET` has no delivery partner available to take it.
test.each<[alerts: string[], metrics: Partial<DispatchMetrics>]>([
  [[], {}],
  [['Oldest wait'], { oldest_waiting_ms: 900_001 }],
  [['Waiting for a delivery partner', 'Delivery Partners available'], { waiting_for_rider: 1 }],
  [['Pickups overdue', 'Delivery failed'], { pickup_overdue: 2, delivery_failed: 1 }],
])('the cards %j ask for attention', (alerts, metrics) => {
  const cards = metricsCards({ ...QUIET, ...metrics });
  expect(cards.filter(({ alert }) => alert).map(({ label }) => label)).toEqual(alerts);
});

test('the waiting deliveries are counted by their age', () => {
  expect(waitingByAge(QUIET)).toMatch(/^Waiting by age: under 10 min 2 · over 10 min 0\. /);
});

// `toString` stands for a name that plain objects inherit; it must count as unknown like any
// other. `RULES` is a real tab without deliveries, so it opens itself but reads the board of
// `UNASSIGNED`.
test.each([
  ['DELIVERY', 'DELIVERY', 'DELIVERY'],
  ['RULES', 'RULES', 'UNASSIGNED'],
  ['toString', 'UNASSIGNED', 'UNASSIGNED'],
  [undefined, 'UNASSIGNED', 'UNASSIGNED'],
])('an address with the tab %s opens %s over the board of %s', (asked, tab, board) => {
  expect(dispatchTab(asked)).toBe(tab);
  expect(boardTabOf(dispatchTab(asked))).toBe(board);
});

// Zero is a known count and is shown; only `undefined` leaves the label bare.
test('the first tab counts the waiting deliveries once they are known', () => {
  expect([dispatchTabs(), dispatchTabs(0)].map(([first]) => first?.label)).toEqual([
    'Unassigned',
    'Unassigned (0)',
  ]);
});

test('the map has merchants with a position and delivery partners on shift', () => {
  const rider: DispatchRider = {
    rider_id: 'rider-1',
    agent_id: 'agent-1',
    name: 'Yusuf Kiggundu',
    vehicle_type: 'MOTORCYCLE',
    status: 'AVAILABLE',
    city: 'Kampala',
    location_state: 'STALE',
    location_updated_at: null,
    current_jobs: [],
    can_take_more: true,
    position: { lat: 0.34, lng: 32.6 },
  };
  // Two rows and four delivery partners go in. The second row lacks a pickup, and the last three
  // delivery partners lack an agent id, lack a position or are off shift.
  const { markers } = dispatchMap({
    rows: [ROW, { ...ROW, fulfillment_group_id: 'group-2', pickup: null }],
    riders: [
      rider,
      { ...rider, agent_id: null },
      { ...rider, position: null },
      { ...rider, status: 'OFF_SHIFT' },
    ],
    selected: 'group-1',
  });
  // The whole list is compared, so a marker too many fails as well. The delivery partner is faded
  // because the location is `STALE`, and the entity carries the agent id rather than the rider id.
  expect(markers).toEqual([
    expect.objectContaining({
      key: 'merchant-group-1',
      title: 'Mama Rose Kitchen · order 00001001',
      highlighted: true,
      entity: { kind: 'DELIVERY', id: 'group-1', orderId: 'order-00001001' },
    }),
    expect.objectContaining({
      title: 'Yusuf Kiggundu · Available',
      faded: true,
      entity: { kind: 'RIDER', id: 'agent-1' },
    }),
  ]);
});
