import type { SavedCitySetting } from '../pricing/cityChanges';
import { get, path, post, putOrAsk, type StillSo } from '../request';
import type { BaselineRestore, PackedSize } from './shippingPolicy';

/** Which listings a profile applies to. */
export interface ProfileSelector {
  /** Keys of product details, such as "screen_size". */
  attribute: string[];
  min?: number | null;
  max?: number | null;
  equals: (string | number)[] | null;
  unit?: string | null;
}

/** What the platform says of the packed weight and size in a category, or in a part of it. */
export interface CategoryMeasurement extends PackedSize {
  measurement_id: string;
  /** Unique in the category; null for the category-wide value. */
  profile_key?: string | null;
  label?: string | null;
  isEstimate: boolean;
  /** Where an estimate comes from. */
  source_type: string;
  confidence?: string | null;
  uncertainty_pct?: number | null;
  version: number;
  archetype?: string | null;
  variability?: string | null;
  selector?: ProfileSelector | null;
  assumptions?: string | null;
}

export const listCategoryMeasurements = (categoryId: string) =>
  get<{ open: CategoryMeasurement[] }>(
    path`/operations/shipping-defaults/measurements/${categoryId}`,
  );

/** As it was typed, the empty text for a blank; a size that nobody touched is still a number. */
export interface NewCategoryMeasurement {
  cityId?: string;
  scope: 'CATEGORY';
  targetId: string;
  /** Empty for the category-wide value. */
  profileKey: string;
  label?: string;
  selector?: Record<'attribute' | 'min' | 'max' | 'equals', string>;
  weightKg: string | number;
  lengthCm: string | number;
  widthCm: string | number;
  heightCm: string | number;
  reason: string;
}

export const saveCategoryMeasurement = (measurement: NewCategoryMeasurement, still: StillSo) =>
  putOrAsk<SavedCitySetting>('/operations/platform-measurements', measurement, still);

export const restoreBaselineMeasurements = (restore: BaselineRestore, _still: StillSo) =>
  post<SavedCitySetting>('/operations/shipping-defaults/restore-measurements', restore);
