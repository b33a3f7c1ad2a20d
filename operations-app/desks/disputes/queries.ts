import { queryOptions } from '@tanstack/react-query';
import { getDisputeCase, getDisputeDesk } from '../../api/disputes/disputes';
import { previewRefund } from '../../api/refunds/refunds';
import { type ComplaintFilters, complaintQuery } from './queue/complaintViews';

const HALF_MINUTE = 30_000;

export const complaintDesk = (filters: ComplaintFilters, page: number) => {
  const { tab, term, refund, evidence } = filters;
  return queryOptions({
    queryKey: ['dispute-desk', tab, term, refund, evidence, page],
    queryFn: () => getDisputeDesk({ ...complaintQuery(filters), page }),
    meta: { oldAnswer: 'goes when failed' },
    refetchInterval: HALF_MINUTE,
    // Within a search and its filters the tabs keep their counts while the next of them is being read.
    placeholderData: (last, lastRead) => {
      const [, , ...same] = lastRead?.queryKey ?? [];
      const narrowed = [term, refund, evidence];
      return narrowed.every((value, place) => value === same[place]) ? last : undefined;
    },
  });
};

export const complaintCase = (orderId: string) =>
  queryOptions({
    queryKey: ['dispute-case', orderId],
    queryFn: () => getDisputeCase(orderId),
    meta: { oldAnswer: 'goes when offline' },
    refetchInterval: HALF_MINUTE,
  });

/** Belongs to the complaint's family, and so is read again after every decision on it. */
export const refundPreview = (refundId: string) =>
  queryOptions({
    queryKey: ['dispute-case', 'refund-preview', refundId],
    queryFn: () => previewRefund(refundId),
    meta: { oldAnswer: 'goes when failed' },
  });
