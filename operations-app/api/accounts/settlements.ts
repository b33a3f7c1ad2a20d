import { get, path, post, type StillSo } from '../request';

/** The kind of account that is settled, such as MERCHANT or RIDER. */
type PartyType = string;

export const getAmountDue = (partyType: PartyType, partyId: string) =>
  get(path`/operations/accounts/${partyType}/${partyId}/amount-due`);

/** One payout in the list of a single partner. The list of all partners has a fuller record. */
export interface SettlementBatch {
  batch_id: string;
  created_at?: string | null;
  window_start?: string | null;
  window_end?: string | null;
  /** Shillings, as a decimal text. */
  total_amount: string;
  status: string;
  outcome_note?: string | null;
}

export const listSettlementBatches = (partyType: PartyType, partyId: string) =>
  get<SettlementBatch[]>(path`/operations/accounts/${partyType}/${partyId}/settlement-batches`);

export const triggerSettlement = (partyType: PartyType, partyId: string) =>
  post(path`/operations/accounts/${partyType}/${partyId}/trigger-settlement`);

/** Has the service check one payment with its provider again; gives the payment's state after that. */
export const triggerReconciliation = (paymentId: string) =>
  post<string>(path`/operations/reconciliation/${paymentId}/trigger`, undefined, 'same again');

export const resolveUnknownSettlement = (
  batchId: string,
  outcome: 'PAID' | 'FAILED',
  reason: string,
  still: StillSo,
) =>
  post(
    path`/operations/reconciliation/settlement-batches/${batchId}/resolve`,
    { outcome, reason },
    still,
  );
