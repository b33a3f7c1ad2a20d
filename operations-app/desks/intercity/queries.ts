import { queryOptions } from '@tanstack/react-query';
import { listItemClasses } from '../../api/deliveryPricing';
import { listCities } from '../../api/geography';
import { listIntercityParcels } from '../../api/intercity';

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
  refetchInterval: MINUTE,
});

export const itemClasses = queryOptions({
  queryKey: ['item-classes'],
  queryFn: listItemClasses,
});
