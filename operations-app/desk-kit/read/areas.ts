import { queryOptions } from '@tanstack/react-query';
import { listCities, listCountries } from '../../api/geography/geography';

declare global {
  interface ReadFamilies {
    countries: true;
    cities: true;
  }
}

export const countries = queryOptions({ queryKey: ['countries'], queryFn: listCountries });

/** The cities of every country. */
export const allCities = queryOptions({ queryKey: ['cities'], queryFn: () => listCities() });

export const citiesOf = (countryId: string) =>
  queryOptions({
    queryKey: ['cities', countryId],
    queryFn: () => listCities(countryId),
    enabled: countryId !== '',
  });
