import type { SavedCitySetting } from '../pricing/cityChanges';
import { get, path, putOrAsk, type StillSo } from '../request';

/** How heavy and large one kind of packed restaurant order is. */
export interface PackagingEstimate {
  /** The name of the kind. */
  label: string;
  weightKg: number;
  lengthCm: number;
  widthCm: number;
  heightCm: number;
  uncertaintyPct: number;
}

export interface PackagingProfile {
  /** The kind of packed order. */
  key: string;
  /** Where the estimate in force comes from. */
  source: 'CATEGORY' | 'INHERITED' | 'BUILT_IN';
  /** The approved version in force, with the category that it was set on. */
  row?: { target_id: string; version: number; measurement_id: string; reason: string } | null;
  effective: PackagingEstimate;
  /** What is built in. */
  defaults: PackagingEstimate;
}

export interface RestaurantPackaging {
  category: { name: string; category_id: string };
  profiles: PackagingProfile[];
}

export const getRestaurantPackaging = (categoryId: string) =>
  get<RestaurantPackaging>(path`/operations/restaurant-packaging/${categoryId}`);

export interface NewPackagingEstimate extends Omit<PackagingEstimate, 'label'> {
  /** The city whose City Manager approves; the worker's own where it is left out. */
  cityId?: string;
  reason: string;
  evidence?: string;
}

export const saveRestaurantPackaging = (
  categoryId: string,
  profileKey: string,
  estimate: NewPackagingEstimate,
  still: StillSo,
) =>
  putOrAsk<SavedCitySetting>(
    path`/operations/restaurant-packaging/${categoryId}/${profileKey}`,
    estimate,
    still,
  );
