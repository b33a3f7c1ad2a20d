import { queryOptions } from '@tanstack/react-query';
import { listWorkAlerts } from '../../api/workAlerts';

declare global {
  interface ReadFamilies {
    'work-alerts': true;
  }
}

/** The latest notices of one worker; none while nobody is signed in. */
export const workAlerts = (workerId: string | undefined) =>
  queryOptions({
    queryKey: ['work-alerts', workerId],
    queryFn: listWorkAlerts,
    enabled: Boolean(workerId),
    refetchInterval: 30_000,
    retry: false,
  });
