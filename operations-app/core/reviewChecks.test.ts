import {
  decimalRate,
  decisionStillCurrent,
  exactOrderReference,
  financialReviewKey,
  kampalaPeriod,
  matchesFinancialReview,
  nonnegativeAmount,
  reviewedSupportDecision,
  reviewUnchanged,
  validDay,
  validRange,
  validRestrictionDuration,
} from './reviewChecks';

test.each([
  [' V-7 ', 'id-7', ' V-7 '],
  ['  ', 'id-7', 'id-7'],
  ['  ', '  ', '  '],
  ['  ', '', 'Not recorded'],
  [7, null, 'Not recorded'],
])('an order with the number %j and the id %j is called %j', (reference, id, shown) => {
  expect(exactOrderReference(reference, id)).toBe(shown);
});

test('a review holds only while the same values stand in the same places', () => {
  const reviewed = financialReviewKey('r-1', null, ['5000', { stage: 'PAID' }]);
  expect(reviewed).toBe('["r-1",null,["5000",{"stage":"PAID"}]]');
  expect(matchesFinancialReview(reviewed, reviewed)).toBe(true);
  expect(matchesFinancialReview(reviewed, financialReviewKey(null, 'r-1', []))).toBe(false);
  expect(matchesFinancialReview(null, null)).toBe(false);
  expect(reviewUnchanged(reviewed, reviewed, true)).toBe(true);
  expect(reviewUnchanged(reviewed, reviewed, false)).toBe(false);
  expect(reviewUnchanged(undefined, undefined, true)).toBe(false);
});

const restriction = (kind: string) => (text: string) => validRestrictionDuration(kind, text);
const withinDays = (most?: number) => (range: string) => {
  const [from = '', to = ''] = range.split(' ');
  return validRange(from, to, most);
};

test.each([
  ['a 24-hour restriction', restriction('HOURS_24'), ['', 'x'], []],
  ['an urgent restriction', restriction('URGENT'), ['', ' ', '1', ' 72 '], ['0', '73', '2.5', 'x']],
  ['a senior restriction', restriction('SENIOR'), ['1', '30'], ['', ' ', '31', '-1']],
  ['an unknown restriction', restriction('FOREVER'), [], ['', '1']],
  ['a rate', decimalRate, ['.5', '1', ' 0.00 '], ['1.01', '-0.1', '', '1.', '1e-1']],
  ['an amount', nonnegativeAmount, ['', '  ', '10', '0.50'], ['10.', '-1', '.5', '9'.repeat(400)]],
  ['a day', validDay, ['2024-02-29'], ['2023-02-29', '2024-02-30', '2024-13-01', '2024-2-1', '']],
  ['a range', withinDays(), ['2020-01-01 2024-12-31'], ['2024-01-02 2024-01-01', '2024-01-01 x']],
  ['a one-day range', withinDays(1), ['2024-01-01 2024-01-01'], ['2024-01-01 2024-01-02']],
  ['a year', withinDays(366), ['2024-01-01 2024-12-31'], ['2024-01-01 2025-01-01']],
])('%s is told from other texts', (_what, accepts, valid, invalid) => {
  expect(valid.filter((text) => !accepts(text))).toEqual([]);
  expect(invalid.filter((text) => accepts(text))).toEqual([]);
});

test('a period ends with today in Kampala, where the new year comes three hours early', () => {
  const newYearsEve = Date.UTC(2025, 11, 31, 22, 30);
  expect(kampalaPeriod(7, newYearsEve)).toEqual({ from: '2025-12-26', to: '2026-01-01' });
  expect(kampalaPeriod(1, newYearsEve)).toEqual({ from: '2026-01-01', to: '2026-01-01' });
});

test('a support decision stands for one version of one case', () => {
  const decision = reviewedSupportDecision('c-1', 3, 'RESOLVE', ' done ', 'Resolve?', '');
  expect(decision).toStrictEqual({
    caseId: 'c-1',
    version: 3,
    action: 'RESOLVE',
    reason: 'done',
    title: 'Resolve?',
  });
  expect(reviewedSupportDecision('c-1', 3, 'SEND', '', 'Send?', 'FINANCE').destination).toBe(
    'FINANCE',
  );
  expect(decisionStillCurrent(decision, 'c-1', 3)).toBe(true);
  expect(decisionStillCurrent(decision, 'c-1', 4)).toBe(false);
  expect(decisionStillCurrent(decision, 'c-2', 3)).toBe(false);
});
