import { get, path, post, type StillSo } from '../request';

/** An order whose pickup is held up at the merchant. */
export interface MerchantDelay {
  flag_id: string;
  order_id: string;
  /** OPEN while it waits for a decision. */
  status: string;
  /** A delivery partner waits at the merchant now. */
  waiting: boolean;
  /** The outcome, once decided. */
  resolution?: string | null;
  cleared_at?: string | null;
  cleared_by_operator_id?: string | null;
  clear_reason?: string | null;
  resolution_detail?: { refund_request_id?: string | null } | null;
  /** The pickup that is late. */
  group?: MerchantDelayPickup | null;
}

export interface MerchantDelayPickup {
  merchant_id: string;
  merchant_name?: string | null;
  rider_id?: string | null;
  rider_arrived_at?: string | null;
  rider_arrived_distance_m?: number | null;
  pickup_deadline_at?: string | null;
  line_state?: string | null;
  pickup_deadline_extended_at?: string | null;
  pickup_deadline_extended_by_operator_id?: string | null;
  merchant_ready_at?: string | null;
  merchant_delay_estimated_ready_at?: string | null;
  merchant_delay_reported_at?: string | null;
  merchant_delay_reported_by_user_id?: string | null;
  merchant_delay_note?: string | null;
}

export const listMerchantDelays = (status = 'OPEN') =>
  get<MerchantDelay[]>(path`/operations/merchant-delays?status=${status}`);

export type MerchantDelayDecision = { reason: string } & (
  | { outcome: 'RELEASE_AND_REDISPATCH' | 'CLOSE' }
  | { outcome: 'EXTEND_DEADLINE'; extend_minutes: number }
  | {
      outcome: 'CANCEL_LINE';
      merchant_confirmed: boolean;
      customer_confirmed: boolean;
      refund_confirmed: boolean;
      refund_note?: string;
    }
);

/** A deadline may be extended again, so the delay doesn't show whether the last one went through. */
export const resolveMerchantDelay = (
  flagId: string,
  decision: MerchantDelayDecision,
  _still: StillSo,
) => post(path`/operations/merchant-delays/${flagId}/resolve`, decision);

/** Each delay is decided on its own: some may be refused. */
export interface BulkDelayResult {
  results: { flag_id: string; ok: boolean; error?: string | null }[];
}

export const resolveMerchantDelaysBulk = (
  decision: MerchantDelayDecision & { flag_ids: string[] },
  _still: StillSo,
) => post<BulkDelayResult>('/operations/merchant-delays/bulk-resolve', decision);
