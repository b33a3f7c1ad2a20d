import type { SavedCitySetting } from '../pricing/cityChanges';
import { get, path, post, putOrAsk, type StillSo } from '../request';

/** What one level of the catalogue sets, in force or not. */
export interface PolicyLevel {
  version: number;
  /** Who wrote it, such as "BASELINE"; missing for the staff. */
  source?: string | null;
  /** Null where it is inherited. */
  listing_mode?: string | null;
  /** Only those added on this level. */
  handling_flags: string[];
  active: boolean;
}

/** The packed weight and size of listings that have none of their own. */
export interface PackedSize {
  weight_kg?: number | null;
  length_cm?: number | null;
  width_cm?: number | null;
  height_cm?: number | null;
}

export interface PolicyPathEntry {
  categoryId: string;
  name: string;
  policy?: PolicyLevel | null;
  measurementDefault?: PackedSize | null;
}

/** What all levels together come to. */
export interface EffectivePolicy {
  listingMode: string;
  shippingClass?: string | null;
  variability?: string | null;
  requiredAttributes?: string[] | null;
  defaultConfidence?: string | null;
  handlingFlags: string[];
  /** Above these the estimate isn't enough. */
  maxAutoWeightKg?: number | null;
  maxAutoLongestCm?: number | null;
  /** The levels it comes from; the global one has no category. */
  trace: {
    categoryId?: string | null;
    version: number;
    /** Settings that were left out, since they would loosen an inherited rule. */
    ignored: string[];
  }[];
}

export interface PolicyVersion extends PolicyLevel {
  policy_id: string;
  /** Null while it is in force. */
  superseded_at?: string | null;
  /** Of the baseline that it came with. */
  seed_version?: string | null;
  variability?: string | null;
  required_attributes?: string[] | null;
  allow_relaxation: boolean;
  reason: string;
  set_by_operator_id?: string | null;
}

export interface PolicyChain {
  global?: PolicyLevel | null;
  /** From the main category down to the chosen one. */
  path: PolicyPathEntry[];
  effective?: EffectivePolicy | null;
  /** Of the chosen level. */
  history?: PolicyVersion[];
}

/** @param categoryId Empty for the global policy. */
export const getShippingPolicy = (categoryId: string) =>
  get<PolicyChain>(
    categoryId
      ? path`/operations/shipping-policies/categories/${categoryId}`
      : '/operations/shipping-policies/global',
  );

/** All that one level sets. An empty text leaves the setting to the levels above. */
export interface NewShippingPolicy {
  /** Null for the global policy. */
  categoryId: string | null;
  /** The city whose City Manager approves. */
  cityId: string;
  listingMode: string;
  variability: string;
  requiredAttributes: string[];
  shippingClass: string;
  defaultConfidence: string;
  handlingFlags: string[];
  /** Inherited flags that are taken away, while relaxation is allowed. */
  relaxFlags: string[];
  allowRelaxation: boolean;
  maxAutoWeightKg: string;
  maxAutoLongestCm: string;
  active: boolean;
  reason: string;
}

export const saveShippingPolicy = (policy: NewShippingPolicy, still: StillSo) =>
  putOrAsk<SavedCitySetting>('/operations/shipping-policies', policy, still);

/** Whose baseline is put back, with the reason. */
export interface BaselineRestore {
  categoryId: string;
  /** The city whose City Manager approves. */
  cityId?: string;
  reason: string;
}

export const restoreBaselinePolicy = (restore: BaselineRestore, _still: StillSo) =>
  post<SavedCitySetting>('/operations/shipping-defaults/restore-baseline', restore);

/** A leaf category with listings of which nobody knows weight or size. */
export interface ShippingGap {
  categoryId: string;
  name: string;
  missingWeight: boolean;
  missingSize: boolean;
}

export const listShippingGaps = () =>
  get<{ total: number; categories: ShippingGap[] }>('/operations/shipping-policies/gaps');
