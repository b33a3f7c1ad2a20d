import { get, path, post, put } from './request';
import type { SecondConfirmationTrail } from './secondConfirmation';

export const listOpenRefunds = () => get('/operations/refunds');

export const listRefundQueue = () => get('/operations/refund-queue');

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
  provider: string | null;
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

export const approveRefund = (refundId: string) =>
  post(path`/operations/refunds/${refundId}/approve`);

export const rejectRefund = (refundId: string) =>
  post(path`/operations/refunds/${refundId}/reject`);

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
  post(path`/operations/refunds/${refundId}/confirm-partial`, { expectedApprovalId });

export const rejectPartialRefund = (refundId: string, note: string, expectedApprovalId: string) =>
  post(path`/operations/refunds/${refundId}/reject-partial`, { note, expectedApprovalId });

export const requestFullRefund = (refundId: string, note: string, expectedVersion: number) =>
  post(path`/operations/refunds/${refundId}/request-full`, { note, expectedVersion });

export const confirmFullRefund = (refundId: string, expectedApprovalId: string) =>
  post(path`/operations/refunds/${refundId}/confirm-full`, { expectedApprovalId });

export const rejectFullRefund = (refundId: string, note: string, expectedApprovalId: string) =>
  post(path`/operations/refunds/${refundId}/reject-full`, { note, expectedApprovalId });

export const retryRefundPayout = (payoutId: string) =>
  post(path`/operations/refund-payouts/${payoutId}/retry`);

/** The amounts above which full refunds once needed a second worker. */
export interface FullRefundPolicy {
  history: {
    threshold: string;
    currency: string;
    effective_from: string;
    effective_to: string | null;
  }[];
}

export const getFullRefundPolicy = () =>
  get<FullRefundPolicy>('/operations/full-refund-approval-policy');

/** @param threshold The amount above which a full refund needs a second worker, as a decimal text. */
export const setFullRefundPolicy = (threshold: string, reason: string) =>
  put('/operations/full-refund-approval-policy', { threshold, reason });

export const getRefundFeeSchedule = () => get('/operations/refund-transaction-fees');

export const getRefundFeeHistory = () => get('/operations/refund-transaction-fees/history');

/** The fee for refunds of a range of amounts, in shillings. */
export interface RefundFeeBand {
  minAmount: number;
  /** Null or left out for no upper bound. */
  maxAmount?: number | null;
  fee: number;
}

export const setRefundFeeSchedule = (provider: string, bands: RefundFeeBand[]) =>
  put('/operations/refund-transaction-fees', { provider, bands });
