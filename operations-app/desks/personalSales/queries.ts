import { queryOptions, skipToken } from '@tanstack/react-query';
import { getC2cCityRates } from '../../api/personalSales/c2cDeliveryRates';
import {
  type C2cUncollectedFilters,
  getC2cUncollected,
  listC2cAssignedTransfers,
  listC2cRecords,
  listC2cTransferCandidates,
  listC2cTransfers,
} from '../../api/personalSales/personalSales';
import {
  getC2cAudit,
  getC2cCity,
  getC2cHandlingEvents,
  getC2cHandlingFees,
  getC2cReport,
  getC2cSettings,
} from '../../api/personalSales/personalSalesSetup';
import type { PersonalSalesView } from './salesViews';

declare global {
  interface ReadFamilies {
    'c2c-ops': true;
    'c2c-city': true;
    'c2c-rates': true;
  }
}

type MainRead = (filters: C2cUncollectedFilters) => Promise<unknown>;

const MAIN_READS: Record<PersonalSalesView, MainRead | undefined> = {
  MODERATION: () => listC2cRecords('moderation'),
  LISTINGS: () => listC2cRecords('listings'),
  RETURNS: () => listC2cRecords('returns'),
  UNCOLLECTED: (filters) => listC2cRecords('uncollected', filters),
  REPORTS: () => listC2cRecords('reports'),
  SETTINGS: getC2cSettings,
  HANDLING_FEES: getC2cHandlingFees,
  DELIVERY_RATES: getC2cSettings,
  LOCAL_TRANSFERS: undefined,
  CATEGORIES: getC2cSettings,
  CITIES: getC2cSettings,
  REPORT: getC2cReport,
  AUDIT: getC2cAudit,
};

/** What a view rests on: no decision goes out before it is there. */
export function salesView(view: PersonalSalesView, filters: C2cUncollectedFilters) {
  const read = MAIN_READS[view];
  const asked = view === 'UNCOLLECTED' ? filters : {};
  return queryOptions<unknown>({
    queryKey: ['c2c-ops', view, asked],
    queryFn: read ? () => read(asked) : skipToken,
  });
}

export const uncollectedCase = (id: string) =>
  queryOptions({
    queryKey: ['c2c-ops', 'uncollected', id],
    queryFn: () => getC2cUncollected(id),
    meta: { oldAnswer: 'goes when failed' },
  });

export const unassignedTransfers = queryOptions({
  queryKey: ['c2c-ops', 'local-transfers'],
  queryFn: listC2cTransfers,
  retry: false,
});

export const assignedTransfers = queryOptions({
  queryKey: ['c2c-ops', 'local-transfers-assigned'],
  queryFn: listC2cAssignedTransfers,
  retry: false,
});

export const transferCandidates = (legId: string) =>
  queryOptions({
    queryKey: ['c2c-ops', 'local-transfer-candidates', legId],
    queryFn: () => listC2cTransferCandidates(legId),
    meta: { oldAnswer: 'goes when offline' },
    retry: false,
  });

export const handlingEvents = queryOptions({
  queryKey: ['c2c-ops', 'handling-events'],
  queryFn: getC2cHandlingEvents,
  meta: { oldAnswer: 'goes when failed' },
});

export const cityReadiness = (cityId: string) =>
  queryOptions({
    queryKey: ['c2c-city', cityId],
    queryFn: cityId ? () => getC2cCity(cityId) : skipToken,
  });

export const cityRates = (cityId: string) =>
  queryOptions({
    queryKey: ['c2c-rates', cityId],
    queryFn: () => getC2cCityRates(cityId),
    meta: { oldAnswer: 'goes when failed' },
  });
