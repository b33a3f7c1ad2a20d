import { queryOptions } from '@tanstack/react-query';
import {
  type DeliveryOverview,
  getDeliveryOverview,
  listDeliveryScheduleRules,
  listDeliveryServiceRules,
} from '../../api/deliveryRules';

declare global {
  interface ReadFamilies {
    'delivery-overview': true;
    'delivery-schedule-rules': true;
    'delivery-service-rules': true;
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
