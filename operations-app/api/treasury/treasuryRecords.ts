// Evidence, bank statements and discrepancies: what transfers are checked against.

import { get, path, post, type StillSo, withQuery } from '../request';

export interface TreasuryEvidence {
  evidence_id: string;
  kind: string;
  description?: string | null;
  content_type: string;
  created_at: string;
}

/** Belongs to one transfer, or to a country as a whole. */
export type NewTreasuryEvidence = ({ transferId: string } | { countryId: string }) & {
  kind: string;
  /** The picture's content, as base64. */
  file: string;
  description: string;
};

export const uploadTreasuryEvidence = (evidence?: NewTreasuryEvidence) =>
  post('/operations/treasury/evidence', evidence ?? {});

export const listTreasuryEvidence = (countryId?: string, transferId?: string) =>
  get<{ evidence: TreasuryEvidence[] }>(
    withQuery('/operations/treasury/evidence', { countryId, transferId }),
  );

/** Answers where the file can be read; the service records who opened it. */
export const openTreasuryEvidence = (evidenceId: string) =>
  post<{ url: string }>(path`/operations/treasury/evidence/${evidenceId}/open`, {}, 'same again');

export interface BankStatement {
  countryId: string;
  source: string;
  accountLabel: string;
  /** The text of the statement's file. */
  csv: string;
}

export const importTreasuryStatement = (statement?: BankStatement) =>
  post('/operations/treasury/statements', statement ?? {});

export interface StatementLine {
  line_id: string;
  value_date: string;
  direction: 'DEBIT' | 'CREDIT';
  amount: string;
  currency?: string | null;
  reference?: string | null;
  counterparty?: string | null;
  /** "UNMATCHED" and "SUGGESTED" wait for a person. */
  match_status: string;
  /** Transfers that the line may belong to, the likeliest first. */
  suggested_sweep_ids?: string[] | null;
  matched_sweep_id?: string | null;
}

/** @param status One code or several with commas; left out for all lines. */
export const listTreasuryStatementLines = (countryId?: string, status?: string) =>
  get<{ lines: StatementLine[] }>(
    withQuery('/operations/treasury/statements/lines', { countryId, status }),
  );

export const matchTreasuryStatementLine = (
  lineId: string,
  transferId: string,
  note: string | undefined,
  still: StillSo,
) => post(path`/operations/treasury/statements/lines/${lineId}/match`, { transferId, note }, still);

export const ignoreTreasuryStatementLine = (lineId: string, note: string, still: StillSo) =>
  post(path`/operations/treasury/statements/lines/${lineId}/ignore`, { note }, still);

export interface TreasuryDiscrepancy {
  discrepancy_id: string;
  kind: string;
  status: string;
  /** The transfer concerned. */
  sweep_id?: string | null;
  opened_at: string;
  detail: string;
  resolution?: string | null;
}

export const listTreasuryDiscrepancies = (countryId?: string, status?: string) =>
  get<{ discrepancies: TreasuryDiscrepancy[] }>(
    withQuery('/operations/treasury/discrepancies', { countryId, status }),
  );

export interface NewTreasuryDiscrepancy {
  countryId: string;
  kind: string;
  detail: string;
  transferId?: string;
}

export const raiseTreasuryDiscrepancy = (discrepancy?: NewTreasuryDiscrepancy) =>
  post('/operations/treasury/discrepancies', discrepancy ?? {});

export const resolveTreasuryDiscrepancy = (
  discrepancyId: string,
  resolution: string,
  still: StillSo,
) => post(path`/operations/treasury/discrepancies/${discrepancyId}/resolve`, { resolution }, still);
