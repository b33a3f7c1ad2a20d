import { queryOptions } from '@tanstack/react-query';
import { listIntercitySchedules } from '../../api/logistics/intercityDepartures';
import {
  getLogisticsCase,
  getLogisticsQueue,
  getSplitPlan,
  listLogisticsPolicyDecisions,
  listRerouteStations,
} from '../../api/logistics/logistics';

declare global {
  interface ReadFamilies {
    'logistics-policy': true;
    'logistics-schedules': true;
    'logistics-split': true;
    'logistics-stations': true;
  }
}

export const logisticsQueue = queryOptions({
  queryKey: ['logistics-queue'],
  queryFn: getLogisticsQueue,
  meta: { oldAnswer: 'goes when offline' },
});

export const logisticsCase = (caseId: string) =>
  queryOptions({
    queryKey: ['logistics-case', caseId],
    queryFn: () => getLogisticsCase(caseId),
    meta: { oldAnswer: 'goes when offline' },
  });

/** The collection points that could take a parcel. */
export const rerouteStations = (groupId: string) =>
  queryOptions({
    queryKey: ['logistics-stations', groupId],
    queryFn: () => listRerouteStations(groupId),
    meta: { oldAnswer: 'goes when offline' },
  });

export const splitPlan = (groupId: string) =>
  queryOptions({
    queryKey: ['logistics-split', groupId],
    queryFn: () => getSplitPlan(groupId),
    meta: { oldAnswer: 'goes when offline' },
  });

export const intercitySchedules = queryOptions({
  queryKey: ['logistics-schedules'],
  queryFn: listIntercitySchedules,
  meta: { oldAnswer: 'goes when offline' },
});

export const ownerRules = queryOptions({
  queryKey: ['logistics-policy'],
  queryFn: listLogisticsPolicyDecisions,
  meta: { oldAnswer: 'goes when failed' },
});
