import { queryOptions } from '@tanstack/react-query';
import {
  getMyAffiliates,
  getWorkerAffiliates,
  listAffiliatePeriods,
  listAffiliateTransfers,
  listAffiliateWorkers,
  listMyAffiliateCommissions,
  listUnallocatedCommissions,
  listWorkerAffiliateCommissions,
} from '../../api/affiliates/affiliates';
import { getCompensationRates } from '../../api/compensation/compensation';
import { listWorkers } from '../../api/workers/workforce';
import type { CommissionFilter } from './earnings/commissionFilter';

declare global {
  interface ReadFamilies {
    'affiliates-me': true;
    'affiliate-commissions': true;
    'affiliate-workers': true;
    'affiliate-worker': true;
    'affiliate-transfers': true;
    'affiliate-unallocated': true;
    'affiliate-periods': true;
    'affiliate-rates': true;
    workers: true;
  }
}

export const myAffiliates = queryOptions({
  queryKey: ['affiliates-me'],
  queryFn: getMyAffiliates,
});

/** @param operatorId Another worker's; left out for one's own. */
export function commissions(
  operatorId: string | undefined,
  { month, affiliate }: CommissionFilter,
) {
  const { entityType, entityId } = affiliate ?? {};
  const filters = { month, entityType, entityId };
  return queryOptions({
    queryKey: ['affiliate-commissions', operatorId ?? 'me', month, entityId ?? '', entityType],
    queryFn: () =>
      operatorId
        ? listWorkerAffiliateCommissions(operatorId, filters)
        : listMyAffiliateCommissions(filters),
  });
}

export const affiliateWorkers = queryOptions({
  queryKey: ['affiliate-workers'],
  queryFn: listAffiliateWorkers,
});

export const workerAffiliates = (operatorId: string) =>
  queryOptions({
    queryKey: ['affiliate-worker', operatorId],
    queryFn: () => getWorkerAffiliates(operatorId),
  });

export const affiliateTransfers = queryOptions({
  queryKey: ['affiliate-transfers'],
  queryFn: listAffiliateTransfers,
});

export const unallocatedCommissions = queryOptions({
  queryKey: ['affiliate-unallocated'],
  queryFn: listUnallocatedCommissions,
});

export const activeWorkers = queryOptions({
  queryKey: ['workers', 'ACTIVE'],
  queryFn: () => listWorkers('ACTIVE'),
  retry: false,
});

export const closedMonths = queryOptions({
  queryKey: ['affiliate-periods'],
  queryFn: listAffiliatePeriods,
});

export const compensationRates = queryOptions({
  queryKey: ['affiliate-rates'],
  queryFn: getCompensationRates,
  meta: { oldAnswer: 'goes when failed' },
});
