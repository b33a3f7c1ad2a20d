import { instalmentWord, shillings } from './instalmentWords';
import { extendedDeadline, planActions } from './planRules';

test.each([
  ['100000.00', 'UGX 100,000'],
  ['2500.5', 'UGX 2,500.5'],
  ['999', 'UGX 999'],
  ['12345678.10', 'UGX 12,345,678.10'],
  [null, '—'],
])('%s is %s', (amount, words) => {
  expect(shillings(amount)).toBe(words);
});

test('codes without a word of their own stay readable', () => {
  expect([instalmentWord('HELD'), instalmentWord('LATE_FEE_WAIVED')]).toEqual([
    'On hold',
    'late fee waived',
  ]);
});

test.each([
  ['ACTIVE', false, ['suspend', 'extend']],
  ['GRACE_PERIOD', true, ['suspend']],
  ['SUSPENDED', false, ['resume']],
  ['SUSPENDED', true, []],
  ['FULLY_PAID', false, []],
])('a plan that is %s (stock problem: %s) offers %j', (state, stockProblem, actions) => {
  expect(planActions({ state, stockProblem })).toEqual(actions);
});

const PLAN = { activatedAt: '2026-01-01T00:00:00Z', deadline: '2026-03-01T00:00:00Z' };

test.each([
  ['7', PLAN, '2026-03-08T00:00:00.000Z'],
  ['306', PLAN, '2027-01-01T00:00:00.000Z'],
  ['307', PLAN, undefined],
  ['0', PLAN, undefined],
  ['366', { ...PLAN, deadline: PLAN.activatedAt }, undefined],
  ['7.5', PLAN, undefined],
  ['', PLAN, undefined],
  ['7', { ...PLAN, deadline: null }, undefined],
  ['7', { ...PLAN, deadline: 'soon' }, undefined],
  ['7', { ...PLAN, activatedAt: '' }, undefined],
])('%s more days', (days, plan, deadline) => {
  const extended = extendedDeadline(plan, days);
  expect(extended && new Date(extended).toISOString()).toBe(deadline);
});
