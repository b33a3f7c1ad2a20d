import { keepPreviousData, queryOptions } from '@tanstack/react-query';
import {
  type FinanceRefundFilters,
  getFinanceRefund,
  listFinanceRefunds,
} from '../../api/finance/finance';
import {
  getRefundFeeHistory,
  getRefundFeeSchedule,
  listRefundQueue,
} from '../../api/refunds/refunds';

declare global {
  interface ReadFamilies {
    'refund-fees': true;
    'refund-fees-history': true;
    'finance-refunds': true;
    'finance-refund': true;
  }
}

const HALF_A_MINUTE = 30_000;

export const refundQueue = queryOptions({
  queryKey: ['refund-queue'],
  queryFn: listRefundQueue,
  meta: { oldAnswer: 'goes when failed' },
});

export const refundFees = queryOptions({
  queryKey: ['refund-fees'],
  queryFn: getRefundFeeSchedule,
});

export const refundFeesHistory = queryOptions({
  queryKey: ['refund-fees-history'],
  queryFn: getRefundFeeHistory,
});

export const financeRefunds = ({ tab, page, q }: FinanceRefundFilters) =>
  queryOptions({
    queryKey: ['finance-refunds', tab, page, q],
    queryFn: () => listFinanceRefunds({ tab, page, q }),
    refetchInterval: tab === 'PROCESSING' && HALF_A_MINUTE,
    // For the counts of the tabs.
    placeholderData: keepPreviousData,
  });

export const financeRefund = (refundId: string) =>
  queryOptions({
    queryKey: ['finance-refund', refundId],
    queryFn: () => getFinanceRefund(refundId),
  });
