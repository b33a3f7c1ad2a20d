import { queryOptions } from '@tanstack/react-query';
import { getRiderReleases } from '../../api/dispatch';
import {
  type DeliveryOverview,
  getDeliveryOverview,
  listDeliveryScheduleRules,
  listDeliveryServiceRules,
} from '../../api/deliveryRules';
import { getPudoDeadlines } from '../../api/pudoCollections';
import { listBatchPool, listBatchTrips } from '../../api/pudoRuns';

declare global {
  interface ReadFamilies {
    'delivery-overview': true;
    'delivery-schedule-rules': true;
    'delivery-service-rules': true;
    'batch-pool': true;
    'batch-trips': true;
    'rider-releases': true;
    'pudo-collections': true;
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
