import { queryOptions } from '@tanstack/react-query';
import {
  getConfigurationHealth,
  getDispatchSettings,
  listOverdueDeliveries,
  listWholesaleVehicles,
} from '../../api/wholesale/wholesaleDelivery';
import {
  getPurchaseOrder,
  getPurchaseOrderTimeline,
  listPurchaseOrders,
  listWholesaleClaims,
} from '../../api/wholesale/wholesaleOrders';
import {
  getWholesaleCommission,
  getWholesaleReport,
  getWholesaleTradeRules,
} from '../../api/wholesale/wholesaleTerms';
import {
  getCatalogueIsolation,
  getTradingReadiness,
  listTradeRelationships,
  listWholesaleAccounts,
  listWholesaleOffers,
} from '../../api/wholesale/wholesaleTraders';
import { getWorkforceMeNow } from '../../api/workers/workforce';

declare global {
  interface ReadFamilies {
    'ops-wholesale-access': true;
    'ops-wpo': true;
    'ops-wpo-detail': true;
    'ops-wpo-timeline': true;
    'ops-wclaims': true;
    'ops-wprofiles': true;
    'ops-wready': true;
    'ops-woffers': true;
    'ops-wiso': true;
    'ops-wrel': true;
    'ops-wcomm': true;
    'ops-wsettings': true;
    'ops-wreport': true;
    'ops-wholesale-overdue': true;
    'ops-b2b-vehicles': true;
    'ops-config-health': true;
    'ops-dispatch-settings': true;
  }
}

/** The worker's access as it is now: read again whenever the desk is opened. */
export const wholesaleWorker = queryOptions({
  queryKey: ['ops-wholesale-access'],
  queryFn: getWorkforceMeNow,
  staleTime: 0,
  refetchOnMount: 'always',
});

export const purchaseOrders = (problem: string, search: string, page: number) =>
  queryOptions({
    queryKey: ['ops-wpo', problem, search, page],
    queryFn: () => listPurchaseOrders(problem, search, page),
    meta: { oldAnswer: 'goes when failed' },
  });

export const purchaseOrder = (id: string) =>
  queryOptions({
    queryKey: ['ops-wpo-detail', id],
    queryFn: () => getPurchaseOrder(id),
    meta: { oldAnswer: 'goes when failed' },
  });

export const purchaseOrderTimeline = (id: string) =>
  queryOptions({
    queryKey: ['ops-wpo-timeline', id],
    queryFn: () => getPurchaseOrderTimeline(id),
    meta: { oldAnswer: 'goes when failed' },
  });

export const wholesaleClaims = (status: string) =>
  queryOptions({
    queryKey: ['ops-wclaims', status],
    queryFn: () => listWholesaleClaims(status),
    meta: { oldAnswer: 'goes when failed' },
  });

export const wholesaleAccounts = (status: string) =>
  queryOptions({
    queryKey: ['ops-wprofiles', status],
    queryFn: () => listWholesaleAccounts(status),
    meta: { oldAnswer: 'goes when failed' },
  });

export const tradingReadiness = (merchantId: string) =>
  queryOptions({
    queryKey: ['ops-wready', merchantId],
    queryFn: () => getTradingReadiness(merchantId),
    meta: { oldAnswer: 'goes when failed' },
  });

export const wholesaleOffers = queryOptions({
  queryKey: ['ops-woffers'],
  queryFn: listWholesaleOffers,
  meta: { oldAnswer: 'goes when failed' },
});

export const catalogueIsolation = queryOptions({
  queryKey: ['ops-wiso'],
  queryFn: getCatalogueIsolation,
});

export const tradeRelationships = queryOptions({
  queryKey: ['ops-wrel'],
  queryFn: listTradeRelationships,
  meta: { oldAnswer: 'goes when failed' },
});

export const wholesaleCommission = queryOptions({
  queryKey: ['ops-wcomm'],
  queryFn: getWholesaleCommission,
  meta: { oldAnswer: 'goes when failed' },
  refetchOnMount: 'always',
});

export const wholesaleTradeRules = queryOptions({
  queryKey: ['ops-wsettings'],
  queryFn: getWholesaleTradeRules,
  meta: { oldAnswer: 'goes when failed' },
});

export const wholesaleReport = queryOptions({
  queryKey: ['ops-wreport'],
  queryFn: getWholesaleReport,
  meta: { oldAnswer: 'goes when failed' },
});

export const overdueDeliveries = queryOptions({
  queryKey: ['ops-wholesale-overdue'],
  queryFn: listOverdueDeliveries,
  meta: { oldAnswer: 'goes when failed' },
});

export const wholesaleVehicles = (authorized: string) =>
  queryOptions({
    queryKey: ['ops-b2b-vehicles', authorized],
    queryFn: () => listWholesaleVehicles(authorized),
    meta: { oldAnswer: 'goes when failed' },
  });

export const configurationHealth = queryOptions({
  queryKey: ['ops-config-health'],
  queryFn: getConfigurationHealth,
  meta: { oldAnswer: 'goes when failed' },
});

export const dispatchSettings = queryOptions({
  queryKey: ['ops-dispatch-settings'],
  queryFn: getDispatchSettings,
  meta: { oldAnswer: 'goes when failed' },
});
