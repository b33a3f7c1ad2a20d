import { getNow, path, post, put, type StillSo } from '../request';

type Amount = string | number | null;

export interface WholesaleRate {
  rate_id: string;
  /** A category, or all wholesale sales. */
  applies_to: string;
  rate_percent: string | number;
  effective_from: string;
}

export interface PastWholesaleRate extends WholesaleRate {
  reason?: string | null;
  set_by?: string | null;
  confirmed_by?: string | null;
}

/** A new rate that waits for a second worker. */
export interface RateProposal {
  approval_id: string;
  /** What the rate applies to, as decisions name it. */
  entity_id: string;
  applies_to: string;
  proposed: {
    previous_rate_percent?: string | number | null;
    new_rate_percent: string | number;
    /** Absent where the rate starts once it is confirmed. */
    effective_from?: string | null;
  };
  reason: string;
  /** Not for the worker who proposed it. */
  can_confirm: boolean;
}

export interface WholesaleCommission {
  current: WholesaleRate[];
  scheduled: WholesaleRate[];
  history: PastWholesaleRate[];
  pending_changes: RateProposal[];
  categories: { id: string; label: string }[];
  selection_rule: string;
  impact_basis?: { wholesale_goods_last_30_days?: Amount } | null;
  can_change: boolean;
}

export interface NewRateProposal {
  rate_percent: string;
  /** Null for all wholesale sales. */
  category_id: string | null;
  /** Null for the moment of the confirmation. */
  effective_from: string | null;
  reason: string;
}

export interface WholesaleTradeRules {
  review_window_hours?: string | number | null;
  payment_hold_hours?: string | number | null;
  require_verified_buyers?: boolean | null;
}

export interface WholesaleReport {
  period_days: number;
  purchase_orders: { status: string; count: number; goods_total?: Amount }[];
  paid_total?: Amount;
  actual_collection_fees?: Amount;
  vemora_wholesale_commission_recognized?: Amount;
  ward_manager_commission_net?: Amount;
  note: string;
}

export const getWholesaleCommission = () =>
  getNow<WholesaleCommission>('/operations/wholesale/commission-rates');

export const proposeWholesaleRate = (proposal: NewRateProposal) =>
  post('/operations/wholesale/commission-rates', proposal, {
    as: [proposal.category_id, proposal.rate_percent, proposal.effective_from],
  });

export const confirmWholesaleRate = (entityId: string, approvalId: string) =>
  post(
    path`/operations/wholesale/commission-rates/${entityId}/confirm`,
    {
      approval_id: approvalId,
    },
    'versioned',
  );

/** Also withdraws a proposal of the worker's own. */
export const rejectWholesaleRate = (entityId: string, approvalId: string, note: string) =>
  post(
    path`/operations/wholesale/commission-rates/${entityId}/reject`,
    {
      approval_id: approvalId,
      note,
    },
    'versioned',
  );

export const getWholesaleTradeRules = () =>
  getNow<{ settings: WholesaleTradeRules }>('/operations/wholesale/settings');

export const saveWholesaleTradeRules = (rules: WholesaleTradeRules, still: StillSo) =>
  put('/operations/wholesale/settings', rules, still);

export const getWholesaleReport = () =>
  getNow<WholesaleReport>('/operations/wholesale/report?days=30');
