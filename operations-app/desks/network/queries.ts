import { queryOptions } from '@tanstack/react-query';
import { getRiderReleases } from '../../api/dispatch/dispatch';
import {
  getRiderTelemetryPolicy,
  getUnreachablePolicy,
  getVolumetricPolicy,
} from '../../api/network/deliveryPolicies';
import {
  type DeliveryOverview,
  getDeliveryOverview,
  listDeliveryScheduleRules,
  listDeliveryServiceRules,
} from '../../api/network/deliveryRules';
import { listMultiLegOrders } from '../../api/network/multiLegOrders';
import { listBatchPool, listBatchTrips } from '../../api/network/pudoRuns';
import {
  getPudoCollection,
  getPudoDeadlines,
  listPudoCollections,
  type PudoCollectionFilters,
} from '../../api/network/uncollectedParcels';

declare global {
  interface ReadFamilies {
    'multi-leg-orders': true;
    'volumetric-weight-policy': true;
    'unreachable-customer-policy': true;
    'rider-telemetry-policy': true;
    'delivery-overview': true;
    'delivery-schedule-rules': true;
    'delivery-service-rules': true;
    'batch-pool': true;
    'batch-trips': true;
    'rider-releases': true;
    'pudo-collections': true;
    'pudo-collection': true;
  }
}

const MINUTE = 60_000;

function unreadable(): never {
  throw new Error('The answer of the service could not be read.');
}

// An answer in another form counts as a failed read.
const listOf = <Row>(answer: Row[]): Row[] => (Array.isArray(answer) ? answer : unreadable());
const overviewOf = (answer: DeliveryOverview | null): DeliveryOverview =>
  answer?.last_24_hours && Array.isArray(answer.stale_deliveries) ? answer : unreadable();

export const deliveryServiceRules = queryOptions({
  queryKey: ['delivery-service-rules'],
  queryFn: async () => listOf(await listDeliveryServiceRules()),
  retry: false,
});

export const deliveryOverview = queryOptions({
  queryKey: ['delivery-overview'],
  queryFn: async () => overviewOf(await getDeliveryOverview()),
  refetchInterval: MINUTE,
  retry: false,
});

export const deliveryScheduleRules = queryOptions({
  queryKey: ['delivery-schedule-rules'],
  queryFn: async () => listOf(await listDeliveryScheduleRules()),
  retry: false,
});

/** The parcels that wait for a run, in the city whose id was typed. */
export const batchPool = (typedCity: string) =>
  queryOptions({
    queryKey: ['batch-pool', typedCity],
    queryFn: () => listBatchPool(typedCity.trim()),
    enabled: typedCity.trim() !== '',
  });

/** Without a city those of all. */
export const batchTrips = (typedCity: string) =>
  queryOptions({
    queryKey: ['batch-trips', typedCity],
    queryFn: () => listBatchTrips(typedCity.trim()),
  });

export const riderReleases = queryOptions({
  queryKey: ['rider-releases'],
  queryFn: () => getRiderReleases(30),
});

/** Without a city those of all. */
export const pudoDeadlines = (typedCity: string) =>
  queryOptions({
    queryKey: ['pudo-collections', typedCity],
    queryFn: () => getPudoDeadlines(typedCity),
  });

/** Of the same family as the deadlines, which a change of one parcel moves too. */
export const uncollectedParcels = (filters: PudoCollectionFilters) =>
  queryOptions({
    queryKey: ['pudo-collections', filters],
    queryFn: () => listPudoCollections(filters),
  });

export const uncollectedParcel = (caseId: string) =>
  queryOptions({
    queryKey: ['pudo-collection', caseId],
    queryFn: () => getPudoCollection(caseId),
  });

export const multiLegOrders = queryOptions({
  queryKey: ['multi-leg-orders'],
  // Any other answer than a list means that nothing is on its way.
  queryFn: async () => {
    const groups = await listMultiLegOrders();
    return Array.isArray(groups) ? groups : [];
  },
});

export const volumetricPolicy = queryOptions({
  queryKey: ['volumetric-weight-policy'],
  queryFn: getVolumetricPolicy,
  meta: { oldAnswer: 'goes when failed' },
});

export const unreachablePolicy = queryOptions({
  queryKey: ['unreachable-customer-policy'],
  queryFn: getUnreachablePolicy,
});

export const riderTelemetryPolicy = queryOptions({
  queryKey: ['rider-telemetry-policy'],
  queryFn: getRiderTelemetryPolicy,
});
