// The two referral programmes: their rules and rates, the people who refer, and what they earn.

import { getNow, path, post, type StillSo } from '../request';

export type ReferralProgramme = 'CONSUMER' | 'BDP';

export interface InviteEarnOverview {
  referrals: { programme: ReferralProgramme; status: string; count?: number | null }[];
  /** Referrals held for a fraud review. */
  underReview?: number | null;
  commissions: {
    programme: ReferralProgramme;
    outcome: string;
    count?: number | null;
    amount: string;
  }[];
  /** Referral shortfalls for Finance. */
  allocationExceptions?: number | null;
  bdps: { status: string; count?: number | null }[];
  /** Every party type but "BDP" is a consumer. */
  withdrawals: { partyType: string; status: string; count?: number | null; amount: string }[];
}

/** One version of a programme's settings. */
export interface ProgrammeConfig {
  active: boolean;
  effective_from: string;
  attribution_window_days?: number | null;
  earning_period_months?: number | null;
  b2c_qualification_hold_days?: number | null;
  c2c_qualification_hold_days?: number | null;
  /** Null where there is no fraud review. */
  fraud_review_daily_threshold?: number | null;
  notifications_enabled: boolean;
}

export interface CategoryCommission {
  category: string;
  /** A part of one; null where none is set, which pays nothing. */
  commissionRate?: string | null;
  campaignLabel?: string | null;
  effectiveTo?: string | null;
}

export interface ProgrammeSettings {
  programme: ReferralProgramme;
  /** Null while the programme has no version. */
  config?: ProgrammeConfig | null;
  rates: CategoryCommission[];
}

export interface ReferralCommissionPolicy {
  referral_commission_policy_id: string;
  programme: ReferralProgramme;
  revenue_category: string;
  commission_rate?: string | null;
  effective_from: string;
  effective_to?: string | null;
  campaign_label?: string | null;
}

export interface InviteEarnSettings {
  programmes: ProgrammeSettings[];
  rateHistory: ReferralCommissionPolicy[];
}

/** Numbers go as they were typed. */
export interface ProgrammeRules {
  programme: ReferralProgramme;
  attributionWindowDays: string;
  earningPeriodMonths: string;
  /** Only of the consumer programme, as the next one. */
  b2cQualificationHoldDays?: string;
  c2cQualificationHoldDays?: string;
  /** Null turns the fraud review off. */
  fraudReviewDailyThreshold: string | null;
  notificationsEnabled: boolean;
}

export interface NewCommissionRate {
  programme: ReferralProgramme;
  revenueCategory: string;
  commissionRate: string;
  /** Only of a rate that ends. */
  effectiveTo?: string;
  campaignLabel?: string;
}

export type BdpStatus = 'PENDING_REVIEW' | 'ACTIVE' | 'SUSPENDED' | 'REJECTED';
export type BdpDecision = 'APPROVE' | 'REJECT' | 'SUSPEND' | 'REINSTATE';

/** A business development partner. */
export interface BdpRecord {
  bdpId: string;
  version: number;
  status: BdpStatus;
  fullName: string;
  phoneNumber: string;
  email?: string | null;
  appliedAt: string;
  motivation?: string | null;
  /** The note of the previous decision. */
  reviewNote?: string | null;
  /** Referrals that were not rejected, by the channel of their invitation. */
  referralsByChannel: Record<string, number>;
}

export interface ReferralItem {
  referralId: string;
  programme: ReferralProgramme;
  inviteChannel?: string | null;
  referrerType: string;
  referrerId: string;
  referredType: string;
  referredId: string;
  status: string;
  reviewStatus?: string | null;
  registeredAt?: string | null;
  /** Until when the referral earns. */
  windowEndsAt?: string | null;
  earned: string;
  pendingQualification: string;
  rejectionReason?: string | null;
}

export interface CommissionAccrual {
  accrualId: string;
  category?: string | null;
  outcome: string;
  reason?: string | null;
  gross: string;
  collectionFeeDeducted?: string | null;
  base?: string | null;
  rate?: string | null;
  amount: string;
  qualifiesAt?: string | null;
  settledAt?: string | null;
  clawbacks: { amount: string }[];
  /** The rate's version that was applied. */
  policyId?: string | null;
}

export interface ReferralCommissionDetail {
  /** The invitation link that was opened; null where the code was typed. */
  capture?: { capturedAt: string; code: string; expiresAt: string; status: string } | null;
  commissions: CommissionAccrual[];
}

export type ReferralReviewAction = 'HOLD' | 'CLEAR' | 'BLOCK';

export interface ReferralWithdrawal {
  batch_id: string;
  created_at: string;
  party_type: string;
  total_amount: string;
  processing_fee: string;
  payout_rail?: string | null;
  status: string;
}

export interface AllocationException {
  source_key: string;
  created_at: string;
  requested_amount: string;
  allocated_amount: string;
  shortfall_amount: string;
}

export const getInviteEarnOverview = () =>
  getNow<InviteEarnOverview>('/operations/invite-earn/overview');

export const getInviteEarnSettings = () =>
  getNow<InviteEarnSettings>('/operations/invite-earn/settings');

export const saveProgramme = (
  change: ProgrammeRules | { programme: ReferralProgramme; active: boolean },
  still: StillSo,
) => post('/operations/invite-earn/settings', change, still);

export const setReferralRate = (rate: NewCommissionRate, still: StillSo) =>
  post('/operations/invite-earn/settings/rates', rate, still);

/** @param page Counted from 0. */
export const bdpListPath = (status: string, search: string, page: number): string =>
  path`/operations/invite-earn/bdps?status=${status}&search=${search.trim()}&page=${page}`;

export const listBdps = (status: string, search: string, page: number) =>
  getNow<BdpRecord[]>(bdpListPath(status, search, page));

export const decideOnBdp = (
  bdpId: string,
  decision: { action: BdpDecision; note: string; expectedVersion: number },
) => post(path`/operations/invite-earn/bdps/${bdpId}/decision`, decision, 'versioned');

export const listReferrals = (programme: string, review: string) =>
  getNow<ReferralItem[]>(
    path`/operations/invite-earn/referrals?programme=${programme}&review=${review}`,
  );

export const getReferral = (referralId: string) =>
  getNow<ReferralCommissionDetail>(path`/operations/invite-earn/referrals/${referralId}`);

export const reviewReferral = (
  referralId: string,
  review: { action: ReferralReviewAction; note: string },
  still: StillSo,
) => post(path`/operations/invite-earn/referrals/${referralId}/review`, review, still);

export const listReferralWithdrawals = () =>
  getNow<ReferralWithdrawal[]>('/operations/invite-earn/withdrawals');

export const listAllocationExceptions = () =>
  getNow<AllocationException[]>('/operations/invite-earn/allocation-exceptions');
