import { queryOptions } from '@tanstack/react-query';
import {
  getAvailability,
  getFulfilmentCapacity,
  getFulfilmentDesk,
  getFulfilmentWorkspace,
  getWorkerHealth,
  listOfficers,
} from '../../api/fulfilment/fulfilment';
import type { FulfilmentFilters } from './queue/fulfilmentFilters';

declare global {
  interface ReadFamilies {
    'fd-availability': true;
    'fd-capacity': true;
    'fd-health': true;
    'fd-officers': true;
  }
}

const REFRESH_MS = 20_000;

export const fulfilmentDesk = ({ section, stage, q }: FulfilmentFilters) =>
  queryOptions({
    queryKey: ['fulfilment-desk', section, stage, q],
    queryFn: () => getFulfilmentDesk({ section, stage, q }),
    meta: { oldAnswer: 'goes when failed' },
    refetchInterval: REFRESH_MS,
    // Within a stage and a search the tabs keep their counts while the next of them is being read.
    placeholderData: (last, lastRead) => {
      const [, , lastStage, lastSearch] = lastRead?.queryKey ?? [];
      return lastStage === stage && lastSearch === q ? last : undefined;
    },
  });

/** Whether the worker is on duty. */
export const availability = queryOptions({
  queryKey: ['fd-availability'],
  queryFn: getAvailability,
});

/** Not every worker may read it, and trying again wouldn't change that. */
export const capacity = queryOptions({
  queryKey: ['fd-capacity'],
  queryFn: () => getFulfilmentCapacity(),
  retry: false,
});

export const workerHealth = queryOptions({
  queryKey: ['fd-health'],
  queryFn: getWorkerHealth,
  refetchInterval: 60_000,
});

export const fulfilmentWorkspace = (orderId: string) =>
  queryOptions({
    queryKey: ['fulfilment-workspace', orderId],
    queryFn: () => getFulfilmentWorkspace(orderId),
    meta: { oldAnswer: 'goes when offline' },
    refetchInterval: REFRESH_MS,
  });

/** Whom the order can be given to. */
export const officersFor = (orderId: string) =>
  queryOptions({ queryKey: ['fd-officers', orderId], queryFn: () => listOfficers(orderId) });
