// What customers send back after delivery.

import { get, path, post, type StillSo } from '../request';

export type ReturnTab = 'DECISION' | 'OPEN' | 'CLOSED';

export interface ItemReturnRow {
  return_case_id: string;
  /** The order's number. */
  order_ref: string;
  product_name: string;
  quantity: number;
  /** "AWAITING_OPERATIONS_DECISION" waits for the staff. */
  state: string;
  merchant_name?: string | null;
  /** A decimal text. */
  refund_amount: string;
  requested_at: string;
}

export interface ItemReturnPage {
  rows: ItemReturnRow[];
  total: number;
  page_size: number;
  counts: { DECISION?: number; OPEN?: number };
}

/** @param search Always sent, also when it is empty. */
export const listItemReturns = (tab: ReturnTab, page: number, search: string) =>
  get<ItemReturnPage>(path`/operations/item-returns?tab=${tab}&page=${page}&q=${search}`);

export interface ReturnLeg {
  leg_id: string;
  direction: string;
  sequence_number: number;
  origin_type: string;
  destination_type: string;
  vehicle_class?: string | null;
  /** "PENDING" before the carrier has it, "IN_TRANSIT" on its way. */
  status: string;
  carrier_rider_id?: string | null;
}

export interface ItemReturnCase
  extends Pick<
    ItemReturnRow,
    'order_ref' | 'product_name' | 'quantity' | 'refund_amount' | 'state' | 'merchant_name'
  > {
  item_location: string;
  money_state: string;
  customer_name?: string | null;
  /** The customer's. */
  reason: string;
  merchant_decision?: string | null;
  merchant_decision_reason?: string | null;
  operations_decision?: string | null;
  operations_decision_reason?: string | null;
  /** How often the merchant's returns ended in which way. */
  seller_return_history: Record<string, string | number | undefined>;
  /** Anything but a "VIDEO" is a photo. */
  evidence: { evidence_id: string; kind: string }[];
  legs: ReturnLeg[];
  /** The service takes a final decision now. */
  can_decide: boolean;
  version: number;
  history: { occurred_at: string; event_type: string; actor_type: string }[];
}

export const getItemReturn = (caseId: string) =>
  get<ItemReturnCase>(path`/operations/item-returns/${caseId}`);

export const openReturnEvidence = (caseId: string, evidenceId: string) =>
  get<{ url: string }>(path`/operations/item-returns/${caseId}/evidence/${evidenceId}/open`);

export const assignReturnCarrier = (
  caseId: string,
  legId: string,
  riderId: string,
  still: StillSo,
) => post(path`/operations/item-returns/${caseId}/legs/${legId}/carrier`, { riderId }, still);

export const releaseReturnLeg = (caseId: string, legId: string, still: StillSo) =>
  post(path`/operations/item-returns/${caseId}/legs/${legId}/release`, {}, still);

export const receiveReturnLeg = (caseId: string, legId: string, still: StillSo) =>
  post(path`/operations/item-returns/${caseId}/legs/${legId}/receive`, {}, still);

export interface ReturnDecision {
  decision: 'PAY_BACK' | 'NO_PAY_BACK';
  reason: string;
  /** The case and its evidence as the worker saw them. */
  expectedVersion: number;
  evidenceConsidered: readonly string[];
}

export const decideItemReturn = (caseId: string, decision: ReturnDecision) =>
  post(path`/operations/item-returns/${caseId}/decision`, decision, 'versioned');
