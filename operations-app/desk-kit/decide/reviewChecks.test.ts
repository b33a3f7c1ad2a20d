import {
  decisionStillCurrent,
  financialReviewKey,
  matchesFinancialReview,
  reviewedSupportDecision,
  reviewUnchanged,
  sameDispatchReview,
  sameReturnReview,
} from './reviewChecks';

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

const evidence = (...ids: string[]) => ids.map((evidence_id) => ({ evidence_id }));

test.each([
  ['the same evidence in another order', 2, ['b', 'a'], 2, ['a', 'b'], true],
  ['a newer version', 2, ['a'], 3, ['a'], false],
  ['a version that is no whole number', 2.5, ['a'], 2.5, ['a'], false],
  ['added evidence', 2, ['a'], 2, ['a', 'b'], false],
  ['replaced evidence', 2, ['a'], 2, ['b'], false],
])('a return with %s', (_what, version, evidenceConsidered, newVersion, ids, same) => {
  const current = { version: newVersion, evidence: evidence(...ids) };
  expect(sameReturnReview({ version, evidenceConsidered }, current)).toBe(same);
  expect(sameReturnReview(undefined, current)).toBe(false);
});

const AT = '2025-03-03T10:15:00Z';
const ROW = { state: 'RIDER_ASSIGNED', rider: { id: 'r-1' } };
const CANDIDATES = { state: 'RIDER_ASSIGNED', state_entered_at: AT, current_rider_id: 'r-1' };
test.each([
  ['as it was', AT, CANDIDATES, ROW, true],
  [
    'without a rider on both sides',
    AT,
    { ...CANDIDATES, current_rider_id: null },
    { ...ROW, rider: null },
    true,
  ],
  ['whose rider has left the board', AT, CANDIDATES, { ...ROW, rider: null }, false],
  ['in another state', AT, CANDIDATES, { ...ROW, state: 'PICKED_UP' }, false],
  ['back in the same state', '2025-03-03T09:00:00Z', CANDIDATES, ROW, false],
  ['that was never reviewed', '', { ...CANDIDATES, state_entered_at: '' }, ROW, false],
  ['whose candidates are missing', AT, undefined, ROW, false],
])('a delivery %s', (_what, expectedAt, candidates, row, same) => {
  expect(sameDispatchReview(expectedAt, candidates, row)).toBe(same);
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
