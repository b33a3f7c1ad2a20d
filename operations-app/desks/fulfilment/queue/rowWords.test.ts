import type { FulfilmentQueueRow } from '../../../api/fulfilment/fulfilment';
import { officerLine, partsLine, problemLine } from './rowWords';

const NOW = Date.parse('2025-03-03T12:00:00Z');
const ROW: FulfilmentQueueRow = {
  order_id: 'order-00001001',
  order_number: 'VM-1001',
  priority: 'NORMAL',
  stage: 'PREPARING',
  paid: true,
  customer: 'Betty Nakimuli',
  parts: [],
  officer: null,
  next_deadline: null,
  exceptions: [],
  exception_count: 0,
};

test('the parts say where they are and who has them', () => {
  const part = { merchant: { name: 'Mbarara Dairy' }, stage: 'PREPARING', parcel: null };
  const carried = { ...part, stage: 'NEW_STAGE', parcel: { rider: { name: null } } };
  expect(partsLine({ ...ROW, customer: null, parts: [part, carried] })).toBe(
    'Customer · Mbarara Dairy: Preparing · Mbarara Dairy: NEW_STAGE (rider)',
  );
});

test.each([
  ['in 5 min', '12:05:20'],
  ['in 0 min', '11:59:30'],
  ['1 min overdue', '11:58:30'],
  ['2 min overdue', '11:58:29'],
])('a deadline is due %s', (words, time) => {
  const next_deadline = { label: 'Pickup', at: `2025-03-03T${time}Z` };
  expect(officerLine({ ...ROW, next_deadline }, NOW)).toBe(`No officer · Pickup ${words}`);
});

test.each([
  ['you', { me: true, name: 'Sarah' }],
  ['Sarah', { me: false, name: 'Sarah' }],
  ['assigned', { me: false, name: null }],
])('the officer is %s', (who, officer) => {
  expect(officerLine({ ...ROW, officer }, NOW)).toBe(`Officer: ${who}`);
});

test.each([
  [undefined, 0],
  ['Late → Call', 1],
  ['Late (+2 more) → Call', 3],
])('%s', (line, exception_count) => {
  const exceptions = exception_count ? [{ title: 'Late', next_action: 'Call' }] : [];
  expect(problemLine({ ...ROW, exceptions, exception_count })).toBe(line);
});
