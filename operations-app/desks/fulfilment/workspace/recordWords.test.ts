import { formatDateTime } from '@vemora/ui';
import type {
  FulfilmentEta,
  FulfilmentParcel,
  FulfilmentPart,
} from '../../../api/fulfilment/fulfilment';
import { arrivalWords, etaWords, unavailableWords } from './journey/journeyWords';
import { handoverWords, pickupTimerWords, preparationWords } from './parts/partWords';

const AT = '2025-03-03T12:00:00Z';
const TIME = formatDateTime(AT);

test.each([
  ['', 1],
  [' · 2 change(s)', 3],
])('the estimates of a merchant%s', (changes, given) => {
  const preparation: FulfilmentPart['preparation'] = {
    accepted_at: AT,
    estimate_minutes: null,
    original_estimate_minutes: 20,
    expected_ready_at: null,
    ready_at: null,
    revisions: Array(given).fill({}),
  };
  expect(preparationWords({ preparation } as FulfilmentPart)).toBe(
    `Accepted ${TIME} · estimate ? min (first 20) · expected ready —${changes}`,
  );
});

test('the pickup timer speaks until it is closed', () => {
  const pickup_clock = {
    base_at: AT,
    reminded_5_at: AT,
    reminded_10_at: null,
    deferred_until: AT,
    closed_at: null,
  };
  const words = (clock: FulfilmentParcel['pickup_clock']) =>
    pickupTimerWords({ pickup_clock: clock, pickup_deadline_at: AT } as FulfilmentParcel);
  expect(words(pickup_clock)).toBe(
    `Pickup timer from ${TIME} · reminders 5✓ 10– · automatic redispatch ${TIME} (deferred)`,
  );
  expect(words({ ...pickup_clock, closed_at: AT })).toBeNull();
});

test('a handover names both sides', () => {
  const handover = {
    handover_id: 'h',
    sender: { type: 'RIDER' },
    receiver: { type: 'PUDO_STATION' },
    decision: 'DAMAGED',
    status: 'WAITING_FOR_STAFF',
    note: 'Wet',
  };
  expect(handoverWords(handover)).toBe(
    'Handover rider → pudo_station: damaged (waiting for staff) · Wet',
  );
});

test.each<[string, Partial<FulfilmentEta>]>([
  ['', { delay_minutes: 0 }],
  [`, now ${TIME} (4 min late)`, { revised_eta_at: AT, delay_minutes: 4 }],
  [' · ended (arrived)', { delay_minutes: -3, ended_at: AT, ended_reason: 'ARRIVED' }],
])('an expected arrival%s', (more, changes) => {
  const eta: FulfilmentEta = {
    eta_id: 'e',
    destination_type: 'CUSTOMER',
    expected_arrival_at: AT,
    revised_eta_at: null,
    delay_minutes: null,
    delay_alerted_at: null,
    ended_at: null,
    ended_reason: null,
    routing_requests: 1,
  };
  expect(etaWords({ ...eta, ...changes })).toBe(
    `To customer: expected ${TIME}${more} · paid route requests 1`,
  );
});

test.each([
  ['0 m from the destination · GPS ±9 m', 0, 9],
  ['distance unknown', null, null],
])('somebody arrived, %s', (words, distance_m, accuracy_m) => {
  const arrival = { arrival_id: 'a', destination_type: 'PUDO', recorded_at: AT };
  expect(arrivalWords({ ...arrival, distance_m, accuracy_m })).toBe(
    `Arrived at pudo ${TIME} (server time) · ${words}`,
  );
});

test.each([
  [` · failed delivery recorded ${TIME}`, AT, AT],
  [' · resolved', null, AT],
  ['', null, null],
])('a customer did not answer%s', (end, converted_at, resolved_at) => {
  const report = {
    report_id: 'r',
    started_at: AT,
    call_attempts: 2,
    min_call_attempts: 3,
    notices: { at0: AT, at5: null, at10: AT },
    support_alerted_at: null,
  };
  expect(unavailableWords({ ...report, converted_at, resolved_at })).toBe(
    `Customer not answering since ${TIME}: 2/3 call taps · notices 2/3 · Support not yet${end}`,
  );
});
