// Evidence, bank statements and discrepancies: what transfers are checked against.

import { get, path, post, withQuery } from './request';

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
  get(withQuery('/operations/treasury/evidence', { countryId, transferId }));

/** Answers where the file can be read; the service records who opened it. */
export const openTreasuryEvidence = (evidenceId: string) =>
  post(path`/operations/treasury/evidence/${evidenceId}/open`, {});

export interface BankStatement {
  countryId: string;
  source: string;
  accountLabel: string;
  /** The text of the statement's file. */
  csv: string;
}

export const importTreasuryStatement = (statement?: BankStatement) =>
  post('/operations/treasury/statements', statement ?? {});

/** @param status One code or several with commas; left out for all lines. */
export const listTreasuryStatementLines = (countryId?: string, status?: string) =>
  get(withQuery('/operations/treasury/statements/lines', { countryId, status }));

export const matchTreasuryStatementLine = (lineId: string, transferId: string, note?: string) =>
  post(path`/operations/treasury/statements/lines/${lineId}/match`, { transferId, note });

export const ignoreTreasuryStatementLine = (lineId: string, note: string) =>
  post(path`/operations/treasury/statements/lines/${lineId}/ignore`, { note });

export const listTreasuryDiscrepancies = (countryId?: string, status?: string) =>
  get(withQuery('/operations/treasury/discrepancies', { countryId, status }));

export interface NewTreasuryDiscrepancy {
  countryId: string;
  kind: string;
  detail: string;
  transferId?: string;
}

export const raiseTreasuryDiscrepancy = (discrepancy?: NewTreasuryDiscrepancy) =>
  post('/operations/treasury/discrepancies', discrepancy ?? {});

export const resolveTreasuryDiscrepancy = (discrepancyId: string, resolution: string) =>
  post(path`/operations/treasury/discrepancies/${discrepancyId}/resolve`, { resolution });
