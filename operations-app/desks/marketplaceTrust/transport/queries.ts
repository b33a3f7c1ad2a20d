import { queryOptions } from '@tanstack/react-query';
import {
  getTransportAnalytics,
  getTransportExceptions,
  listCustomsAssessments,
  listNextDepartures,
} from '../../../api/marketplaceTrust/scheduledTransport';

declare global {
  interface ReadFamilies {
    'ops0156-transport': true;
    'ops0156-analytics': true;
    'ops0156-next': true;
    'ops0156-customs': true;
  }
}

export const transportExceptions = queryOptions({
  queryKey: ['ops0156-transport'],
  queryFn: getTransportExceptions,
});

export const transportAnalytics = queryOptions({
  queryKey: ['ops0156-analytics'],
  queryFn: getTransportAnalytics,
});

export const nextDepartures = (missedDispatchId: string) =>
  queryOptions({
    queryKey: ['ops0156-next', missedDispatchId],
    queryFn: () => listNextDepartures(missedDispatchId),
  });

export const customsAssessments = queryOptions({
  queryKey: ['ops0156-customs'],
  queryFn: listCustomsAssessments,
});
