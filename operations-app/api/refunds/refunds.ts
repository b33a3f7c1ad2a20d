import { get, path, post, put, type StillSo } from '../request';
import type { SecondConfirmationRequest, SecondConfirmationTrail } from '../secondConfirmation';

export const listOpenRefunds = () => get('/operations/refunds');

/** What the provider takes for paying a refund back. */
export interface RefundFee {
  /** "COVERED" by a fee band, or "MISSING": then the refund can't be approved. */
  status: string;
  provider?: string;
  /** A decimal text. */
  fee?: string;
  /** Why it is missing. */
  reason?: string;
}

/** A refund that waits for a decision. */
export interface RefundQueueItem {
  refund_id: string;
  version: number;
  /** A decimal text. */
  amount: string;
  kind: 'CANCELLATION' | 'COUNTER' | 'OTHER';
  order_number?: string | null;
  order_id: string;
  order_line_id: string;
  order_state?: string | null;
  line_state?: string | null;
  cancellation_reason?: string | null;
  counter_reason?: string | null;
  reason_code?: string | null;
  requester_name?: string | null;
  requested_by?: string | null;
  created_at: string;
  fee?: RefundFee;
  full_refund_second_approval?: {
    required: boolean;
    /** "NO_THRESHOLD_SET" when no amount decides it. */
    reason?: string;
    threshold?: string;
    pending?: Pick<
      SecondConfirmationRequest,
      'approval_id' | 'status' | 'mine' | 'initiated_at' | 'reason'
    > | null;
  } | null;
  /** Somebody else than its recorder must approve this counter refund. */
  requires_second_approval: boolean;
  recorded_by_me: boolean;
}

export const listRefundQueue = () => get<RefundQueueItem[]>('/operations/refund-queue');

/** What a refund will do. All amounts are decimal texts. */
export interface RefundPreview {
  refund_id: string;
  reason_code: string;
  /** "REQUESTED" waits for a decision. */
  status: string;
  currency: string;
  requested_amount: string;
  line_total: string;
  /** Refunded on the order line before. */
  already_committed: string;
  max_eligible: string;
  /** "FULL" or a part. */
  kind: string;
  customer_receives: string;
  provider?: string | null;
  requires_second_approval: boolean;
  adjustments: { what: string; direction: string; account_type: string; amount: string }[];
  ledger: string;
  /** Why it can't be approved now. */
  blockers: string[];
  version: number;
  /** The request to pay only a part. */
  partial_request?: SecondConfirmationTrail | null;
}

export const previewRefund = (refundId: string) =>
  get<RefundPreview>(path`/operations/refunds/${refundId}/preview`);

export const approveRefund = (refundId: string, still: StillSo) =>
  post(path`/operations/refunds/${refundId}/approve`, undefined, still);

export const rejectRefund = (refundId: string, still: StillSo) =>
  post(path`/operations/refunds/${refundId}/reject`, undefined, still);

export interface RefundAmountChange {
  /** A decimal text. */
  amount: string;
  note: string;
  expectedVersion: number;
}

/** Asks for a partial refund, which a second worker confirms. */
export const adjustRefundAmount = (refundId: string, change: RefundAmountChange) =>
  post(path`/operations/refunds/${refundId}/amount`, change);

export const confirmPartialRefund = (refundId: string, expectedApprovalId: string) =>
  post(path`/operations/refunds/${refundId}/confirm-partial`, { expectedApprovalId }, 'versioned');

export const rejectPartialRefund = (refundId: string, note: string, expectedApprovalId: string) =>
  post(
    path`/operations/refunds/${refundId}/reject-partial`,
    { note, expectedApprovalId },
    'versioned',
  );

export const requestFullRefund = (refundId: string, note: string, expectedVersion: number) =>
  post(path`/operations/refunds/${refundId}/request-full`, { note, expectedVersion });

export const confirmFullRefund = (refundId: string, expectedApprovalId: string) =>
  post(path`/operations/refunds/${refundId}/confirm-full`, { expectedApprovalId }, 'versioned');

export const rejectFullRefund = (refundId: string, note: string, expectedApprovalId: string) =>
  post(
    path`/operations/refunds/${refundId}/reject-full`,
    { note, expectedApprovalId },
    'versioned',
  );

export const retryRefundPayout = (payoutId: string, _still: StillSo) =>
  post(path`/operations/refund-payouts/${payoutId}/retry`);

/** The amounts above which full refunds once needed a second worker. */
export interface FullRefundPolicy {
  history: {
    threshold: string;
    currency: string;
    effective_from: string;
    effective_to?: string | null;
  }[];
}

export const getFullRefundPolicy = () =>
  get<FullRefundPolicy>('/operations/full-refund-approval-policy');

/** @param threshold The amount above which a full refund needs a second worker, as a decimal text. */
export const setFullRefundPolicy = (threshold: string, reason: string, still: StillSo) =>
  put('/operations/full-refund-approval-policy', { threshold, reason }, still);

/** A band of a provider's fee schedule; the amounts are decimal texts. */
export interface RefundFeeBand {
  provider: string;
  band_id: string;
  min_amount: string;
  /** Null for no upper bound. */
  max_amount?: string | null;
  fee: string;
  effective_from: string;
  set_by_operator_id?: string | null;
}

/** One of the schedules that a provider has had. */
export interface RefundFeeScheduleVersion {
  provider: string;
  effective_from: string;
  /** Null for the one in effect. */
  effective_to?: string | null;
  bands: RefundFeeBand[];
  set_by_operator_id?: string | null;
}

/** The bands in effect, of all providers. */
export const getRefundFeeSchedule = () =>
  get<RefundFeeBand[]>('/operations/refund-transaction-fees');

export const getRefundFeeHistory = () =>
  get<RefundFeeScheduleVersion[]>('/operations/refund-transaction-fees/history');

/** The fee for refunds of a range of amounts, in shillings with at most two decimals. */
export interface FeeBand {
  minAmount: number;
  /** Left out for no upper bound. */
  maxAmount?: number;
  fee: number;
}

export const setRefundFeeSchedule = (provider: string, bands: FeeBand[], still: StillSo) =>
  put('/operations/refund-transaction-fees', { provider, bands }, still);
