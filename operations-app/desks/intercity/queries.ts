import { queryOptions } from '@tanstack/react-query';
import { listCities } from '../../api/geography/geography';
import { listIntercityParcels } from '../../api/intercity/intercityRoutes';
import { listItemClasses } from '../../api/intercity/itemClasses';

declare global {
  interface ReadFamilies {
    'intercity-parcels': true;
    'item-classes': true;
    'cities-all': true;
  }
}

const MINUTE = 60_000;

export const allCities = queryOptions({
  queryKey: ['cities-all'],
  queryFn: () => listCities(),
  retry: false,
});

export const intercityParcels = queryOptions({
  queryKey: ['intercity-parcels'],
  queryFn: listIntercityParcels,
  meta: { oldAnswer: 'goes when failed' },
  refetchInterval: MINUTE,
});

export const itemClasses = queryOptions({
  queryKey: ['item-classes'],
  queryFn: listItemClasses,
  meta: { oldAnswer: 'goes when failed' },
});
