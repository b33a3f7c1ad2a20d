import { get, path, post, type StillSo } from '../request';

/** A delivery that happened too far from the pin that the customer had saved. */
export interface AddressReview {
  evidence_id: string;
  order_id: string;
  captured_at: string;
  distance_meters?: number | null;
  /** The distance that was allowed. */
  threshold_meters: number;
  address?: {
    label?: string | null;
    reverse_geocoded_text?: string | null;
    /** Why the address is in doubt. */
    confidence: { reason: string };
  } | null;
}

export const listAddressReviews = () => get<AddressReview[]>('/operations/address-reviews');

export const resolveAddressReview = (reviewId: string, note: string, still: StillSo) =>
  post(path`/operations/address-reviews/${reviewId}/resolve`, { note }, still);

/** How far from its pin a delivery still confirms an address. */
export interface AddressProximityPolicy {
  threshold_meters: number;
  /** Null for the version in force. */
  effective_to?: string | null;
}

export const listAddressProximityPolicies = () =>
  get<AddressProximityPolicy[]>('/operations/address-proximity-policy');

export const setAddressProximityPolicy = (thresholdMeters: number, still: StillSo) =>
  post('/operations/address-proximity-policy', { thresholdMeters }, still);

/** A place that the field team surveyed. */
export interface FieldMappingEntry {
  field_mapping_entry_id: string;
  feature_type: string;
  name: string;
  latitude: number;
  longitude: number;
  submitted_at: string;
  notes?: string | null;
}

export const listFieldMapping = () => get<FieldMappingEntry[]>('/operations/field-mapping');

export interface MappedFeature {
  featureType: string;
  name: string;
  latitude: number;
  longitude: number;
  notes?: string;
}

export const submitFieldMapping = (feature: MappedFeature) =>
  post('/operations/field-mapping', feature);
