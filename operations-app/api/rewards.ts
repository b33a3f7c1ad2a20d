// Points that customers earn, and the looks at gift orders, availability and single orders beside them.

import { get, path, post } from './request';

export const listRewardsPrograms = () => get('/operations/marketplace-trust/rewards-programs');
export const listRewardChecks = () => get('/operations/marketplace-trust/reward-checks');
export const getAvailabilityOverview = () =>
  get('/operations/marketplace-trust/availability-overview');
export const listGiftOrders = () => get('/operations/marketplace-trust/gift-orders');

/** @param reference An order's number or its id. */
export const findOrderReference = (reference: string) =>
  get(path`/operations/marketplace-trust/order-references/${reference}`);

/** Numbers that are left out take the service's own defaults. */
export interface NewRewardsProgram {
  name?: string;
  earnPoints?: number;
  earnPerAmount?: number;
  reviewPoints?: number;
  redeemValuePerPoint?: number;
  minRedeemPoints?: number;
  maxRedeemPercent?: number;
  /** As typed; null for no limit. */
  maxRedeemPointsPerOrder: string | null;
  /** As typed; null for points that never expire. */
  expiryDays: string | null;
}

export const createRewardsProgram = (program: NewRewardsProgram) =>
  post('/operations/marketplace-trust/rewards-programs', program);

export const setRewardsProgramStatus = (programId: string, status: 'ACTIVE' | 'ENDED') =>
  post(path`/operations/marketplace-trust/rewards-programs/${programId}/status`, { status });

export interface RewardGrant {
  customerId?: string;
  kind: 'ADJUSTMENT' | 'CAMPAIGN_BONUS';
  /** Below 0 takes points away. */
  points?: number;
  reason?: string;
}

/** @param idempotencyKey The same for every try of one grant, so that the points are added once. */
export const grantReward = (grant: RewardGrant, idempotencyKey: string) =>
  post('/operations/marketplace-trust/reward-grants', { ...grant, idempotencyKey });
