import { queryOptions } from '@tanstack/react-query';
import {
  listAddressProximityPolicies,
  listAddressReviews,
  listFieldMapping,
} from '../../api/addresses/addresses';
import { listLocationSubmissions } from '../../api/geography/geography';

declare global {
  interface ReadFamilies {
    'address-proximity-policy': true;
    'address-reviews': true;
    'field-mapping': true;
    'geo-locations': true;
  }
}

export const proximityPolicies = queryOptions({
  queryKey: ['address-proximity-policy'],
  queryFn: listAddressProximityPolicies,
});

export const addressReviews = queryOptions({
  queryKey: ['address-reviews'],
  queryFn: listAddressReviews,
});

export const fieldMapping = queryOptions({
  queryKey: ['field-mapping'],
  queryFn: listFieldMapping,
});

/** What field workers mapped, by how its review stands. */
export const locationSubmissions = (status: string, page: number) =>
  queryOptions({
    queryKey: ['geo-locations', status, page],
    queryFn: () => listLocationSubmissions({ status, page }),
    meta: { oldAnswer: 'goes when offline' },
  });
