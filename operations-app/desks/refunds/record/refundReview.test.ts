import type { FinanceRefund } from '../../../api/finance/financeRecords';
import { approvalBody, blockersOf, lastFailedPayout } from './refundReview';

const payout = (attempt: number, status: string) => ({
  refund_payout_id: `p-${attempt}`,
  attempt,
  amount: '5000',
  provider: 'MTN',
  status,
  created_at: '2026-01-05T08:00:00Z',
});

test('a retry repeats the last attempt that failed', () => {
  const payouts = [payout(1, 'FAILED'), payout(2, 'FAILED'), payout(3, 'SENT')];
  expect(lastFailedPayout({ payouts })).toBe('p-2');
  expect(lastFailedPayout({ payouts: [] })).toBeUndefined();
});

test.each([
  ['without a preview', null, ['No current approval preview. Refresh before deciding.']],
  ['with an error', { kind: 'FULL', error: 'No fee.', blockers: ['Disputed.'] }, ['No fee.']],
  ['with blockers', { kind: 'FULL', blockers: ['Disputed.'] }, ['Disputed.']],
  ['with nothing in the way', { kind: 'FULL' }, []],
])('a refund %s', (_, approval_preview, blockers) => {
  expect(blockersOf({ approval_preview })).toEqual(blockers);
});

test('an approval says only what its preview knows', () => {
  const refund = { amount: '5000', order_number: ' ', order_id: 'o-1', reason: 'LATE' };
  const body = (approval_preview: FinanceRefund['approval_preview']) =>
    approvalBody({ ...refund, approval_preview } as FinanceRefund);
  expect(body({ kind: 'FULL', adjustments: [] })).toMatch(
    /^Refund UGX 5,000 on order o-1 \(reason: LATE\)\. Status REQUESTED → /,
  );
  const adjustments = [
    { direction: 'DEBIT', account_type: 'CUSTOMER_FUNDS', amount: '5000' },
    { direction: 'CREDIT', account_type: 'CLEARING', amount: null },
  ];
  expect(body({ kind: 'FULL', customer_receives: '4900', adjustments })).toMatch(
    /\. FULL refund; customer receives UGX 4,900 before .*\. Ledger effect: DEBIT CUSTOMER_FUNDS UGX 5,000, CREDIT CLEARING —\. Status /,
  );
});
