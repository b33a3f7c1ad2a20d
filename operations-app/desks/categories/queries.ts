import { queryOptions } from '@tanstack/react-query';
import { listCategories } from '../../api/categories/categories';
import {
  getCategoryRates,
  getFixedRates,
  getRateHistory,
  getWholesaleRates,
} from '../../api/categories/categoryRates';
import { listCities } from '../../api/geography/geography';

declare global {
  interface ReadFamilies {
    'ops-cities': true;
    'ops-categories': true;
    'ops-commission-fixed': true;
    'ops-commission-rates': true;
    'ops-commission-rates-b2b': true;
    'ops-commission-history': true;
  }
}

export const ratedCities = queryOptions({
  queryKey: ['ops-cities'],
  queryFn: () => listCities(),
});

export const commercialCategories = queryOptions({
  queryKey: ['ops-categories'],
  queryFn: listCategories,
});

export const fixedRates = queryOptions({
  queryKey: ['ops-commission-fixed'],
  queryFn: getFixedRates,
});

export const retailRates = (cityId: string) =>
  queryOptions({
    queryKey: ['ops-commission-rates', cityId],
    queryFn: () => getCategoryRates(cityId),
  });

export const wholesaleRates = queryOptions({
  queryKey: ['ops-commission-rates-b2b'],
  queryFn: getWholesaleRates,
});

/** @param cityId Left out for the versions that hold in all cities. */
export const rateHistory = (categoryId: string, cityId?: string) =>
  queryOptions({
    queryKey: ['ops-commission-history', categoryId, ...(cityId === undefined ? [] : [cityId])],
    queryFn: () => getRateHistory(categoryId, cityId),
  });
