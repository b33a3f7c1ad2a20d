import { queryOptions } from '@tanstack/react-query';
import { listIntercityRoutes } from '../../api/intercity/intercityRoutes';

declare global {
  interface ReadFamilies {
    'intercity-routes': true;
  }
}

/** The directions between cities that the marketplace supports. */
export const intercityRoutes = queryOptions({
  queryKey: ['intercity-routes'],
  queryFn: listIntercityRoutes,
  meta: { oldAnswer: 'goes when failed' },
});
