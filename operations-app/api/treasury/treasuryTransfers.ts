import { get, path, post, type StillSo, withQuery } from '../request';
import type { TreasuryDiscrepancy, TreasuryEvidence } from './treasuryRecords';

export type TransferStatus =
  | 'DRAFT'
  | 'AUTHORIZED'
  | 'REQUESTED'
  | 'SUBMITTED'
  | 'PROCESSING'
  | 'SUCCEEDED'
  | 'FAILED'
  | 'UNKNOWN'
  | 'CANCELLED'
  | 'REVERSED';

export interface TransferFee {
  fee_id: string;
  kind: string;
  amount: string;
  currency: string;
  charged_to: string;
  recorded_at: string;
  reversed_at?: string | null;
  reversal_reason?: string | null;
}

type Text = string | null;

/** What only the transfer's own read has. */
interface TransferDetails {
  /** The order lines that the amount is drawn from. */
  allocations: { order_id: string; order_line_id: string; merchant_name: string; amount: string }[];
  allocation_count: number;
  ledger_entries: {
    entry_id: string;
    side: string;
    account_type: string;
    account_ref?: Text;
    amount: string;
    entry_type: string;
    reverses_entry_id?: Text;
  }[];
  fees: TransferFee[];
  evidence: TreasuryEvidence[];
  statement_matches: { line_id: string; value_date: string; amount: string; reference?: Text }[];
  discrepancies: Pick<TreasuryDiscrepancy, 'discrepancy_id' | 'kind' | 'status' | 'detail'>[];
  history: { at: string; action: string; to?: Text; actor_role?: Text }[];
}

/** A corporate transfer, as a row of the list or in full. Amounts are decimal texts. */
export interface TreasuryTransfer extends Partial<TransferDetails> {
  transfer_id: string;
  status: TransferStatus;
  status_label: string;
  amount: string;
  currency: string;
  destination?: Text;
  beneficiary: {
    version_id: string;
    account_holder_name: string;
    ownership_type: string;
    bank_name: string;
  } | null;
  transfer_method: string;
  source_of_funds?: Text;
  /** A person moves the money, at the bank or on the provider's dashboard. */
  manual_transfer: boolean;
  /** Stands for the terms to be authorized. */
  terms_hash?: Text;
  /** The steps that this worker may take now. */
  actions: string[];
  requested_by?: Text;
  requested_by_name?: Text;
  requested_at: string;
  authorized_by?: Text;
  authorized_by_name?: Text;
  authorized_at?: Text;
  executed_at?: Text;
  executed_by_name?: Text;
  external_reference?: Text;
  estimated_fee?: Text;
  failure_reason?: Text;
  cancel_reason?: Text;
  reversal_reason?: Text;
  beneficiary_changed_since_authorization?: boolean;
  next_step?: Text;
}

/** What a step answers: the transfer, with what happened besides. */
export interface TransferActionResult extends TreasuryTransfer {
  /** The transfer was authorized, but its funds were not reserved. */
  reservation_error?: Text;
  /** What a status check has found. */
  reconcile_result?: Text;
}

/** @param status One code or several with commas; left out for all transfers. */
export const listTreasuryTransfers = (countryId?: string, status?: string) =>
  get<{ transfers: TreasuryTransfer[]; legacy_sweeps: TreasuryTransfer[] }>(
    withQuery('/operations/treasury/transfers', { countryId, status }),
  );

export const getTreasuryTransfer = (transferId: string) =>
  get<TreasuryTransfer>(path`/operations/treasury/transfers/${transferId}`);

/** Amounts are decimal texts. */
export interface NewTreasuryTransfer {
  countryId: string;
  method: string;
  provider: string;
  beneficiaryId: string;
  amount: string;
  estimatedFee?: string;
  estimatedFeeChargedTo?: string;
  /** Made once for a form and kept when it is sent again, so that no transfer is made twice. */
  idempotencyKey: string;
  note?: string;
}

export const createTreasuryTransfer = (transfer?: NewTreasuryTransfer) =>
  post<TreasuryTransfer>('/operations/treasury/transfers', transfer ?? {}, {
    as: [transfer?.beneficiaryId, transfer?.amount],
    key: transfer?.idempotencyKey,
  });

export const changeTreasuryTransfer = (
  transferId: string,
  change: { amount?: string; note?: string },
  still: StillSo,
) =>
  post<TransferActionResult>(
    path`/operations/treasury/transfers/${transferId}/change`,
    change,
    still,
  );

/** @param termsHash The transfer's `terms_hash` as the worker saw it. */
export const authorizeTreasuryTransfer = (transferId: string, termsHash: string) =>
  post<TransferActionResult>(
    path`/operations/treasury/transfers/${transferId}/authorize`,
    {
      termsHash,
    },
    'versioned',
  );

export const reserveTreasuryTransfer = (transferId: string) =>
  post<TransferActionResult>(path`/operations/treasury/transfers/${transferId}/reserve`, {});

export const submitTreasuryTransfer = (transferId: string) =>
  post<TransferActionResult>(path`/operations/treasury/transfers/${transferId}/submit`, {});

export const cancelTreasuryTransfer = (transferId: string, reason: string) =>
  post<TransferActionResult>(
    path`/operations/treasury/transfers/${transferId}/cancel`,
    { reason },
    'same again',
  );

export interface TreasuryExecution {
  bankReference: string;
  executedAt?: string;
  evidenceIds: string[];
  /** The three fields of the fee go together. */
  feeAmount?: string;
  feeKind?: string;
  feeChargedTo?: string;
}

export const recordTreasuryExecution = (transferId: string, execution?: TreasuryExecution) =>
  post<TransferActionResult>(
    path`/operations/treasury/transfers/${transferId}/confirm`,
    execution ?? {},
  );

export interface TreasuryFailure {
  reason: string;
  bankReference?: string;
  evidenceIds: string[];
}

export const recordTreasuryFailure = (transferId: string, failure?: TreasuryFailure) =>
  post<TransferActionResult>(
    path`/operations/treasury/transfers/${transferId}/fail`,
    failure ?? {},
  );

export const markTreasuryNeedsReconciliation = (transferId: string, reason: string) =>
  post<TransferActionResult>(
    path`/operations/treasury/transfers/${transferId}/needs-reconciliation`,
    { reason },
    'same again',
  );

export const checkTreasuryTransfer = (transferId: string) =>
  post<TransferActionResult>(
    path`/operations/treasury/transfers/${transferId}/reconcile`,
    {},
    'same again',
  );

export interface NewTreasuryFee {
  feeKind: string;
  feeAmount: string;
  feeChargedTo: string;
  source: 'MANUAL';
  reference?: string;
}

export const recordTreasuryFee = (transferId: string, fee?: NewTreasuryFee) =>
  post<TransferActionResult>(path`/operations/treasury/transfers/${transferId}/fees`, fee ?? {});

export const reverseTreasuryFee = (transferId: string, feeId: string, reason: string) =>
  post<TransferActionResult>(
    path`/operations/treasury/transfers/${transferId}/fees/${feeId}/reverse`,
    { reason },
  );

export interface TreasuryCorrection {
  bankReference: string;
  reason: string;
  evidenceIds: string[];
  executedAt?: string;
}

export const correctTreasuryToSuccessful = (transferId: string, correction?: TreasuryCorrection) =>
  post<TransferActionResult>(
    path`/operations/treasury/transfers/${transferId}/correct-to-successful`,
    correction ?? {},
  );

export const reverseTreasuryTransfer = (
  transferId: string,
  reversal?: { reason: string; evidenceIds: string[] },
) =>
  post<TransferActionResult>(
    path`/operations/treasury/transfers/${transferId}/reverse`,
    reversal ?? {},
  );
