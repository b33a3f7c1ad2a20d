import { get, getOrNothing, path, post, put, type StillSo, withQuery } from '../request';

export type PlacementSurface = 'CATALOGUE' | 'ASSISTANT';
export type PlacementPricing = 'FIXED_DAILY' | 'PER_CLICK';

/** A product that its merchant pays to have moved up. Amounts are decimal texts. */
export interface PaidPlacement {
  paid_placement_id: string;
  merchant_id: string;
  merchant_name?: string | null;
  merchant_product_id: string;
  product_name?: string | null;
  surface: PlacementSurface;
  city_id: string;
  city_name?: string | null;
  status: 'PENDING_REVIEW' | 'SCHEDULED' | 'LIVE' | 'PAUSED' | 'ENDED' | 'REJECTED' | 'CANCELLED';
  status_reason?: string | null;
  starts_at_local: string;
  ends_at_local: string;
  currency: string;
  rate: string;
  pricing_model: PlacementPricing;
  spent: string;
  budget: string;
  impressions: number;
  clicks: number;
  orders: number;
}

export const listPaidPlacements = (status?: string) =>
  get<PaidPlacement[]>(withQuery('/operations/paid-placements', { status }));

export interface PlacementRecord {
  history: {
    at_local: string;
    /** Absent for the first state. */
    from?: string | null;
    to: string;
    by: string;
    reason?: string | null;
  }[];
  charges: { type: string; day?: string | null; amount: string }[];
}

export const getPaidPlacement = (placementId: string) =>
  get<PlacementRecord>(path`/operations/paid-placements/${placementId}`);

export const reviewPaidPlacement = (
  placementId: string,
  decision: 'APPROVE' | 'REJECT',
  note: string,
  still: StillSo,
) => post(path`/operations/paid-placements/${placementId}/review`, { decision, note }, still);

export const setPaidPlacementPaused = (
  placementId: string,
  action: 'pause' | 'resume',
  reason: string,
  still: StillSo,
) => post(path`/operations/paid-placements/${placementId}/${action}`, { reason }, still);

export interface PlacementEligibility {
  excluded_category_ids: string[];
  /** Only listings with a photo can be placed. */
  require_photo: boolean;
}

export const getPlacementEligibility = () =>
  getOrNothing<PlacementEligibility>('/operations/paid-placements/eligibility');

export const setPlacementEligibility = (
  rules: { excludedCategoryIds: string[]; requirePhoto: boolean },
  still: StillSo,
) => put('/operations/paid-placements/eligibility', rules, still);

/** The terms under which placements are sold in one city or in all. */
export interface PlacementRateCard {
  rate_card_id: string;
  surface: PlacementSurface;
  city_name: string;
  currency: string;
  rate: string;
  pricing_model: PlacementPricing;
  /** The most places that a sponsored result may move up. */
  max_boost_positions: number;
  /** The most sponsored results in one list. */
  max_sponsored_per_result: number;
  /** Only where clicks are paid for. */
  min_budget?: string | null;
}

export const listPlacementRateCards = () =>
  get<PlacementRateCard[]>('/operations/paid-placements/rate-cards');

export interface NewPlacementRateCard {
  surface: PlacementSurface;
  /** Null for all cities. */
  cityId: string | null;
  pricingModel: PlacementPricing;
  /** A decimal text. */
  rate: string;
  maxBoostPositions: number;
  maxSponsoredPerResult: number;
  /** Only when clicks are paid for. */
  minBudget: string | null;
}

export const setPlacementRateCard = (card: NewPlacementRateCard, still: StillSo) =>
  post('/operations/paid-placements/rate-cards', card, still);

export const closePlacementRateCard = (rateCardId: string, still: StillSo) =>
  post(path`/operations/paid-placements/rate-cards/${rateCardId}/close`, undefined, still);
