import { queryOptions } from '@tanstack/react-query';
import {
  getCompensationReconciliation,
  getFinanceCompensation,
  getMyCompensation,
  getPendingCollectionFees,
  LIVE_REFRESH_MS,
} from '../../api/compensation/compensation';
import type { Period } from '../../api/period';
import { mayReadPeriod, type TypedPeriod } from './typedPeriod';

declare global {
  interface ReadFamilies {
    'my-compensation': true;
    'finance-compensation': true;
    'pending-collection-fees': true;
    'comp-reconciliation': true;
  }
}

export const myCompensation = ({ from, to }: TypedPeriod) =>
  queryOptions({
    queryKey: ['my-compensation', from, to],
    queryFn: () => getMyCompensation({ from, to }),
    meta: { oldAnswer: 'goes when offline' },
    enabled: mayReadPeriod({ from, to }),
    refetchInterval: LIVE_REFRESH_MS,
    refetchOnWindowFocus: 'always',
  });

export const financeCompensation = ({ from, to, cityId }: TypedPeriod & { cityId: string }) =>
  queryOptions({
    queryKey: ['finance-compensation', from, to, cityId],
    queryFn: () => getFinanceCompensation({ from, to, cityId: cityId.trim() }),
    meta: { oldAnswer: 'goes when offline' },
    enabled: mayReadPeriod({ from, to }),
    refetchInterval: LIVE_REFRESH_MS,
  });

export const pendingCollectionFees = queryOptions({
  queryKey: ['pending-collection-fees'],
  queryFn: getPendingCollectionFees,
  meta: { oldAnswer: 'goes when offline' },
});

/** @param run Counts how often somebody asked for it; nothing is read before the first time. */
export const compensationReconciliation = ({ from, to }: Period, run: number) =>
  queryOptions({
    queryKey: ['comp-reconciliation', from, to, run],
    queryFn: () => getCompensationReconciliation({ from, to }),
    meta: { oldAnswer: 'goes when read again' },
    enabled: run > 0,
  });
