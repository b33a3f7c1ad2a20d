import { formatUgx } from '../format/format';
import type { PayoutSummary, WithdrawalPolicy } from './payoutRecords';

export const MOBILE_MONEY_LIMIT_TEXT =
  'Mobile-money payouts are limited to UGX 5,000,000 per day. For a larger payout, please contact Customer Support.';

const WHOLE_NUMBER = /^\d+$/;

export const isWholeNumber = (text: string): boolean => WHOLE_NUMBER.test(text.trim());

export const isPositive = (amount: string | null | undefined): boolean => Number(amount) > 0;

/** The fee comes on top of the amount, never out of it. */
export function withdrawalBreakdown(requestedAmount: number, policy?: WithdrawalPolicy | null) {
  const charged = policy && requestedAmount < Number(policy.feeFreeFrom);
  const processingFee = charged ? Number(policy.processingFee) : 0;
  return {
    requestedAmount,
    processingFee,
    totalDeduction: requestedAmount + processingFee,
    netPayoutAmount: requestedAmount,
  };
}

/** What stands against a typed amount; nothing while there is none. A bound that isn't given holds nobody back. */
export function payoutAmountProblem(text: string, summary: PayoutSummary): string | undefined {
  const typed = text.trim();
  if (!typed) return undefined;
  const amount = Number(typed);
  if (!isWholeNumber(typed) || amount === 0) {
    return 'Enter the amount as a whole number of shillings.';
  }
  const { minimumPayout, availableBalance, mobileMoneyDailyLimit } = summary;
  if (amount < Number(minimumPayout)) {
    return `The minimum withdrawal is ${formatUgx(minimumPayout)}.`;
  }
  const { processingFee, totalDeduction } = withdrawalBreakdown(amount, summary.withdrawalPolicy);
  if (totalDeduction > Number(availableBalance)) {
    return processingFee > 0
      ? `Your balance must cover the amount plus the ${formatUgx(processingFee)} Transaction Fee (${formatUgx(totalDeduction)} in all).`
      : `You can request up to ${formatUgx(availableBalance)}.`;
  }
  if (amount > Number(mobileMoneyDailyLimit ?? Number.POSITIVE_INFINITY)) {
    return summary.mobileMoneyLimitMessage || MOBILE_MONEY_LIMIT_TEXT;
  }
  return undefined;
}
