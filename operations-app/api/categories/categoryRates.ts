import { get, type KnownBy, path, post, withQuery } from '../request';

/** What the platform keeps of retail sales in a category: as parts of one, 0.08 for 8%. */
export interface CategoryRate {
  category_id: string;
  commission_rate: string | number;
  /** "GLOBAL" in all cities; anything else is a rate of the city that was asked about. */
  scope: string;
  updated_at?: string | null;
  updated_by?: string | null;
  /** What the last change replaced. */
  previous_rate?: string | number | null;
}

export const getCategoryRates = (cityId: string) =>
  get<CategoryRate[]>(path`/operations/policy/commission/rates?cityId=${cityId}&channel=B2C`);

export interface WholesaleRates {
  /** The default for all of wholesale has no category. */
  current: { category_id?: string | null; rate: string | number }[];
}

export const getWholesaleRates = () => get<WholesaleRates>('/wholesale/commission-rates');

/** A rate that the owner has set for the whole platform. */
export interface FixedRate {
  key: string;
  label: string;
  percent: string | number;
  /** What it is a part of. */
  basis: string;
  editable: boolean;
}

export const getFixedRates = () => get<FixedRate[]>('/operations/policy/commission/fixed');

export interface RateVersion {
  commission_policy_id: string;
  rate_percent: string | number;
  previous_rate_percent?: string | number | null;
  effective_from: string;
  /** Absent while it is in effect. */
  effective_to?: string | null;
  changed_by?: string | null;
  reason?: string | null;
}

/** @param cityId Left out for the versions of all cities. */
export const getRateHistory = (categoryId: string, cityId?: string) =>
  get<RateVersion[]>(
    withQuery(path`/operations/policy/commission/history?categoryId=${categoryId}&channel=B2C`, {
      cityId,
    }),
  );

export interface NewCategoryRate {
  categoryId: string;
  /** A part of one with five decimals. */
  commissionRate: string;
  /** ISO time. */
  effectiveFrom: string;
  cityId: string;
  channel: 'B2C';
  reason: string;
}

export const setCategoryRate = (rate: NewCategoryRate, known: KnownBy) =>
  post('/operations/policy/commission', rate, known);
