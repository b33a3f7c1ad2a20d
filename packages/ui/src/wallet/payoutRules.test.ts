import type { PayoutSummary } from './payoutRecords';
import { MOBILE_MONEY_LIMIT_TEXT, payoutAmountProblem, withdrawalBreakdown } from './payoutRules';

const POLICY = { minimumWithdrawalAmount: '5000', processingFee: '1000', feeFreeFrom: '50000' };

const summary = (changes: Partial<PayoutSummary>): PayoutSummary => ({
  availableBalance: '10000000',
  minimumPayout: '5000',
  canRequest: true,
  today: {},
  history: [],
  ...changes,
});

test.each([
  [49_999, 1000, 50_999],
  [50_000, 0, 50_000],
])('%d shillings cost %d on top', (amount, processingFee, totalDeduction) => {
  expect(withdrawalBreakdown(amount, POLICY)).toEqual({
    requestedAmount: amount,
    processingFee,
    totalDeduction,
    netPayoutAmount: amount,
  });
});

const NOT_WHOLE = 'Enter the amount as a whole number of shillings.';
const COVERED = {
  availableBalance: '10000',
  withdrawalPolicy: { ...POLICY, processingFee: '500' },
};

test.each<[string, string | undefined, Partial<PayoutSummary>?]>([
  [' ', undefined],
  ['00', NOT_WHOLE],
  ['-5', NOT_WHOLE],
  ['1,000', NOT_WHOLE],
  ['1e6', NOT_WHOLE],
  ['4999', 'The minimum withdrawal is UGX 5,000.'],
  [' 0050000 ', undefined],
  [
    '9800',
    'Your balance must cover the amount plus the UGX 500 Transaction Fee (UGX 10,300 in all).',
    COVERED,
  ],
  ['9500', undefined, COVERED],
  ['10001', 'You can request up to UGX 10,000.', { availableBalance: '10000' }],
  ['5000001', MOBILE_MONEY_LIMIT_TEXT, { mobileMoneyDailyLimit: '5000000' }],
  ['5000001', undefined],
])('of "%s" it says %s', (text, problem, changes = {}) => {
  expect(payoutAmountProblem(text, summary(changes))).toBe(problem);
});
