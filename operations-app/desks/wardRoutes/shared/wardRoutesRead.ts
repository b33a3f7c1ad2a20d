import { queryOptions } from '@tanstack/react-query';
import { listWardRoutes } from '../../../api/wardRoutes/wardRoutes';

declare global {
  interface ReadFamilies {
    'ward-routes': true;
  }
}

/** The routes inside cities, with all that they are made of. */
export const wardRoutes = queryOptions({
  queryKey: ['ward-routes'],
  queryFn: listWardRoutes,
  meta: { oldAnswer: 'goes when failed' },
});
