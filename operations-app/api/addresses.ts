import { get, path, post } from './request';

export const listAddressReviews = () => get('/operations/address-reviews');

export const resolveAddressReview = (reviewId: string, note: string) =>
  post(path`/operations/address-reviews/${reviewId}/resolve`, { note });

export const listAddressProximityPolicies = () => get('/operations/address-proximity-policy');

export const setAddressProximityPolicy = (thresholdMeters: number) =>
  post('/operations/address-proximity-policy', { thresholdMeters });

export const listFieldMapping = () => get('/operations/field-mapping');

export interface MappedFeature {
  featureType: string;
  name: string;
  latitude: number;
  longitude: number;
  notes?: string;
}

export const submitFieldMapping = (feature: MappedFeature) =>
  post('/operations/field-mapping', feature);
