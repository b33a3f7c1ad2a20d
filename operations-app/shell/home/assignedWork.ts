import { queryOptions } from '@tanstack/react-query';
import { getMyWork } from '../../api/myWork';

declare global {
  interface ReadFamilies {
    'my-work': true;
  }
}

/** The tasks that are assigned to a worker: read anew at every visit, and each minute meanwhile. */
export const assignedWork = (operatorId: string | undefined) =>
  queryOptions({
    queryKey: ['my-work', operatorId],
    queryFn: getMyWork,
    refetchInterval: 60_000,
    staleTime: 0,
  });
