import { queryOptions } from '@tanstack/react-query';
import {
  getCityReadiness,
  getCityZones,
  getGeographyOverview,
  listCityWards,
} from '../../api/geography/geography';

declare global {
  interface ReadFamilies {
    'geography-overview': true;
    'geo-zones': true;
    'city-wards': true;
    'city-readiness': true;
  }
}

export const geographyOverview = queryOptions({
  queryKey: ['geography-overview'],
  queryFn: getGeographyOverview,
});

export const cityWards = (cityId: string) =>
  queryOptions({
    queryKey: ['city-wards', cityId],
    queryFn: () => listCityWards(cityId),
    meta: { oldAnswer: 'goes when failed' },
  });

export const cityZones = (cityId: string) =>
  queryOptions({
    queryKey: ['geo-zones', cityId],
    queryFn: () => getCityZones(cityId),
    meta: { oldAnswer: 'goes when failed' },
  });

export const cityReadiness = (cityId: string) =>
  queryOptions({
    queryKey: ['city-readiness', cityId],
    queryFn: () => getCityReadiness(cityId),
    meta: { oldAnswer: 'goes when failed' },
  });
