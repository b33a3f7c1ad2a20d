import { queryOptions } from '@tanstack/react-query';
import { path } from '../../api/request';
import { getDisputeCaseRecord, listDisputeCases } from '../../api/safetyTools/disputeCases';
import { rawRead } from '../../desk-kit/tools/RawAnswer';

declare global {
  interface ReadFamilies {
    'ops-dispute-cases': true;
    'ops-dispute-selected': true;
    'ops-dispute-windows': true;
    'ops-refund-decisions': true;
    'ops-violations': true;
    'ops-service-reviews': true;
    'ops-review-policies': true;
  }
}

export const disputeCases = (view: string, foodOrderId?: string) =>
  queryOptions({
    queryKey: ['ops-dispute-cases', view, foodOrderId],
    queryFn: () => listDisputeCases(view, foodOrderId),
  });

export const disputeCase = (caseId: string) =>
  queryOptions({
    queryKey: ['ops-dispute-selected', caseId],
    queryFn: () => getDisputeCaseRecord(caseId),
    meta: { oldAnswer: 'goes when read again' },
    enabled: caseId !== '',
  });

export const disputeWindows = rawRead(
  '/operations/dispute-resolution-rules',
  'ops-dispute-windows',
);

export const refundDecisions = (view: string) =>
  rawRead(path`/operations/refund-decisions?view=${view}`, 'ops-refund-decisions', view);

export const violations = rawRead('/operations/marketplace-trust/violations', 'ops-violations');

export const serviceReviews = rawRead(
  '/operations/marketplace-trust/service-reviews',
  'ops-service-reviews',
);

export const reviewPolicies = rawRead(
  '/operations/marketplace-trust/review-policies',
  'ops-review-policies',
);
