import { get, path, post, put, withQuery } from './request';

export const listPaidPlacements = (status?: string) =>
  get(withQuery('/operations/paid-placements', { status }));

export const getPaidPlacement = (placementId: string) =>
  get(path`/operations/paid-placements/${placementId}`);

export const reviewPaidPlacement = (
  placementId: string,
  decision: 'APPROVE' | 'REJECT',
  note: string,
) => post(path`/operations/paid-placements/${placementId}/review`, { decision, note });

export const setPaidPlacementPaused = (
  placementId: string,
  action: 'pause' | 'resume',
  reason: string,
) => post(path`/operations/paid-placements/${placementId}/${action}`, { reason });

export const getPlacementEligibility = () => get('/operations/paid-placements/eligibility');

export const setPlacementEligibility = (rules: {
  excludedCategoryIds: string[];
  requirePhoto: boolean;
}) => put('/operations/paid-placements/eligibility', rules);

export const listPlacementRateCards = () => get('/operations/paid-placements/rate-cards');

export interface NewPlacementRateCard {
  surface: string;
  /** Null for all cities. */
  cityId: string | null;
  pricingModel: string;
  /** A decimal text. */
  rate: string;
  maxBoostPositions: number;
  maxSponsoredPerResult: number;
  /** Only when clicks are paid for. */
  minBudget: string | null;
}

export const setPlacementRateCard = (card: NewPlacementRateCard) =>
  post('/operations/paid-placements/rate-cards', card);

export const closePlacementRateCard = (rateCardId: string) =>
  post(path`/operations/paid-placements/rate-cards/${rateCardId}/close`);
