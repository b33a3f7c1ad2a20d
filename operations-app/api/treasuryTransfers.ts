import { get, path, post, withQuery } from './request';

/** @param status One code or several with commas; left out for all transfers. */
export const listTreasuryTransfers = (countryId?: string, status?: string) =>
  get(withQuery('/operations/treasury/transfers', { countryId, status }));

export const getTreasuryTransfer = (transferId: string) =>
  get(path`/operations/treasury/transfers/${transferId}`);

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
  post('/operations/treasury/transfers', transfer ?? {});

export const changeTreasuryTransfer = (
  transferId: string,
  change: { amount?: string; note?: string } = {},
) => post(path`/operations/treasury/transfers/${transferId}/change`, change);

/** @param termsHash The transfer's `terms_hash` as the worker saw it. */
export const authorizeTreasuryTransfer = (transferId: string, termsHash: string) =>
  post(path`/operations/treasury/transfers/${transferId}/authorize`, { termsHash });

export const reserveTreasuryTransfer = (transferId: string) =>
  post(path`/operations/treasury/transfers/${transferId}/reserve`, {});

export const submitTreasuryTransfer = (transferId: string) =>
  post(path`/operations/treasury/transfers/${transferId}/submit`, {});

export const cancelTreasuryTransfer = (transferId: string, reason: string) =>
  post(path`/operations/treasury/transfers/${transferId}/cancel`, { reason });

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
  post(path`/operations/treasury/transfers/${transferId}/confirm`, execution ?? {});

export interface TreasuryFailure {
  reason: string;
  bankReference?: string;
  evidenceIds: string[];
}

export const recordTreasuryFailure = (transferId: string, failure?: TreasuryFailure) =>
  post(path`/operations/treasury/transfers/${transferId}/fail`, failure ?? {});

export const markTreasuryNeedsReconciliation = (transferId: string, reason: string) =>
  post(path`/operations/treasury/transfers/${transferId}/needs-reconciliation`, { reason });

export const checkTreasuryTransfer = (transferId: string) =>
  post(path`/operations/treasury/transfers/${transferId}/reconcile`, {});

export interface NewTreasuryFee {
  feeKind: string;
  feeAmount: string;
  feeChargedTo: string;
  source: 'MANUAL';
  reference?: string;
}

export const recordTreasuryFee = (transferId: string, fee?: NewTreasuryFee) =>
  post(path`/operations/treasury/transfers/${transferId}/fees`, fee ?? {});

export const reverseTreasuryFee = (transferId: string, feeId: string, reason: string) =>
  post(path`/operations/treasury/transfers/${transferId}/fees/${feeId}/reverse`, { reason });

export interface TreasuryCorrection {
  bankReference: string;
  reason: string;
  evidenceIds: string[];
  executedAt?: string;
}

export const correctTreasuryToSuccessful = (transferId: string, correction?: TreasuryCorrection) =>
  post(path`/operations/treasury/transfers/${transferId}/correct-to-successful`, correction ?? {});

export const reverseTreasuryTransfer = (
  transferId: string,
  reversal?: { reason: string; evidenceIds: string[] },
) => post(path`/operations/treasury/transfers/${transferId}/reverse`, reversal ?? {});
