import { queryOptions } from '@tanstack/react-query';
import { getEventDeliveryHealth, listEventDeadLetters } from '../../api/settings/eventDelivery';
import { getLaunchReadiness } from '../../api/settings/launchReadiness';
import { listOperationsAdmins } from '../../api/settings/operationsAdmins';

declare global {
  interface ReadFamilies {
    'event-dead-letters': true;
    'event-delivery-health': true;
    'launch-readiness': true;
    'operations-admins': true;
  }
}

export const launchReadiness = queryOptions({
  queryKey: ['launch-readiness'],
  queryFn: getLaunchReadiness,
});

export const operationsAdmins = queryOptions({
  queryKey: ['operations-admins'],
  queryFn: listOperationsAdmins,
  meta: { oldAnswer: 'goes when failed' },
});

export const eventDeliveryHealth = queryOptions({
  queryKey: ['event-delivery-health'],
  queryFn: getEventDeliveryHealth,
  meta: { oldAnswer: 'goes when failed' },
});

export const eventDeadLetters = queryOptions({
  queryKey: ['event-dead-letters'],
  queryFn: () => listEventDeadLetters(),
});
