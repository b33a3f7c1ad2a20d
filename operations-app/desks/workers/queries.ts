import { queryOptions } from '@tanstack/react-query';
import {
  getTitleBundles,
  getWorker,
  getWorkerPlacementGeography,
  listWorkerApplications,
  listWorkers,
  listWorkforceHistory,
} from '../../api/workers/workforce';

declare global {
  interface ReadFamilies {
    workers: true;
    worker: true;
    'worker-placement-geography': true;
    'worker-applications': true;
    'title-bundles': true;
    'workforce-history': true;
  }
}

/** Whoever decides about people's access sees it as it is now. */
const anew = { staleTime: 0, gcTime: 0 };

export const allWorkers = queryOptions({
  queryKey: ['workers'],
  queryFn: () => listWorkers(),
  meta: { oldAnswer: 'goes when failed' },
  ...anew,
});

export const workerRecord = (operatorId: string) =>
  queryOptions({
    queryKey: ['worker', operatorId],
    queryFn: () => getWorker(operatorId),
    meta: { oldAnswer: 'goes when failed' },
    ...anew,
  });

/** @param reader Each administrator may place workers elsewhere. */
export const placementGeography = (reader: string) =>
  queryOptions({
    queryKey: ['worker-placement-geography', reader],
    queryFn: getWorkerPlacementGeography,
    retry: false,
    ...anew,
  });

export const workerApplications = queryOptions({
  queryKey: ['worker-applications'],
  queryFn: listWorkerApplications,
  meta: { oldAnswer: 'goes when failed' },
  ...anew,
});

export const titleBundles = queryOptions({
  queryKey: ['title-bundles'],
  queryFn: getTitleBundles,
  meta: { oldAnswer: 'goes when failed' },
});

export const workforceHistory = queryOptions({
  queryKey: ['workforce-history'],
  queryFn: listWorkforceHistory,
  meta: { oldAnswer: 'goes when failed' },
});
