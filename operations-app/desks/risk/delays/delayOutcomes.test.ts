import type { MerchantDelay } from '../../../api/risk/merchantDelays';
import { decisionFrom, delaysTogether, NOTHING_DECIDED } from './delayOutcomes';
import { bulkWords, delayLines } from './delayWords';

const REASON = { reason: ' ten chars. ' };
const AGREED = { merchant: 'CONFIRMED', customer: 'CONFIRMED', refund: 'CONFIRMED' };
const CANCELLED = { ...REASON, ...AGREED, refundNote: ' All of it ' };

test.each([
  ['CLOSE', { reason: 'nine char ' }, undefined],
  ['CLOSE', { ...REASON, minutes: 'x' }, { outcome: 'CLOSE', reason: 'ten chars.' }],
  ['EXTEND_DEADLINE', { ...REASON, minutes: '' }, undefined],
  ['EXTEND_DEADLINE', { ...REASON, minutes: '0' }, undefined],
  ['EXTEND_DEADLINE', { ...REASON, minutes: '2.5' }, undefined],
  ['EXTEND_DEADLINE', { ...REASON, minutes: '241' }, undefined],
  [
    'EXTEND_DEADLINE',
    { ...REASON, minutes: '240' },
    { outcome: 'EXTEND_DEADLINE', reason: 'ten chars.', extend_minutes: 240 },
  ],
  ['CANCEL_LINE', { ...CANCELLED, customer: '' }, undefined],
  ['CANCEL_LINE', { ...CANCELLED, refundNote: 'half ' }, undefined],
  [
    'CANCEL_LINE',
    CANCELLED,
    {
      outcome: 'CANCEL_LINE',
      reason: 'ten chars.',
      merchant_confirmed: true,
      customer_confirmed: true,
      refund_confirmed: true,
      refund_note: 'All of it',
    },
  ],
] as const)('%s with %j sends %j', (outcome, typed, decision) => {
  expect(decisionFrom(outcome, { ...NOTHING_DECIDED, ...typed })).toEqual(decision);
});

test('only pickups where somebody waits are decided together, by merchant', () => {
  const delay = (flag_id: string, merchant_id?: string, waiting = true) =>
    ({
      flag_id,
      waiting,
      group: merchant_id && { merchant_id, merchant_name: `Shop ${merchant_id}` },
    }) as MerchantDelay;
  const together = delaysTogether([
    delay('1', 'b'),
    delay('2', 'a'),
    delay('3', 'a', false),
    delay('4'),
    delay('5', 'c'),
    delay('6', 'c'),
    delay('7', 'b'),
  ]);
  expect(together.map(({ delays }) => delays.map(({ flag_id }) => flag_id))).toEqual([
    ['1', '7'],
    ['5', '6'],
  ]);
});

test('a bulk decision that went through in part is a warning, and an alert where nothing did', () => {
  const ok = { flag_id: '1', ok: true };
  expect(bulkWords({ results: [ok, ok] })).toBe('Resolved 2 orders, each recorded separately.');
  const failed = ['8', '9'].map((flag_id) => ({ flag_id, ok: false, error: 'Gone' }));
  expect(bulkWords({ results: [ok, ...failed, ok, ok] })).toEqual({
    warning: 'Resolved 3 of 5. Not resolved: 8 (Gone); 9 (Gone)',
  });
  expect(bulkWords({ results: failed })).toEqual({
    alert: 'Resolved 0 of 2. Not resolved: 8 (Gone); 9 (Gone)',
  });
});

test.each([
  ['OPEN', {}, 1],
  ['BRAND_NEW', {}, 1],
  ['RESOLVED', { cleared_at: '2026-12-01T09:00:00Z' }, 2],
])(
  'a delay that is %s with %j has %d lines: only a decided one is resolved',
  (status, decided, lines) => {
    const delay = { flag_id: '1', order_id: '2', status, waiting: false, ...decided };
    expect(delayLines(delay).filter(Boolean)).toHaveLength(lines);
  },
);
