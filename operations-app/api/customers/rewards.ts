// Programmes in which customers earn points, and the points that staff give or take.

import { path, post, type StillSo } from '../request';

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

export const setRewardsProgramStatus = (
  programId: string,
  status: 'ACTIVE' | 'ENDED',
  still: StillSo,
) =>
  post(path`/operations/marketplace-trust/rewards-programs/${programId}/status`, { status }, still);

export interface RewardGrant {
  customerId?: string;
  kind: 'ADJUSTMENT' | 'CAMPAIGN_BONUS';
  /** Below 0 takes points away. */
  points?: number;
  reason?: string;
}

/** @param idempotencyKey The same for every try of one grant, so that the points are added once. */
export const grantReward = (grant: RewardGrant, idempotencyKey: string) =>
  post(
    '/operations/marketplace-trust/reward-grants',
    { ...grant, idempotencyKey },
    { as: [grant.customerId, grant.points], key: idempotencyKey },
  );
