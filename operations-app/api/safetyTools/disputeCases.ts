// Complaint cases by their own id, as the safety tools work them. Complaints by order: disputes.ts.

import { get, getNow, path, withQuery } from '../request';

export interface DisputeCaseEntry {
  dispute_id: string;
  case_number: string;
  dispute_type: string;
  status: string;
  description?: string | null;
  version: number;
}

export interface DisputeCaseRecord {
  case: Pick<DisputeCaseEntry, 'dispute_id' | 'description' | 'status' | 'version'>;
  /** Shown as they come. */
  evidence: unknown;
  linked: unknown;
}

export const listDisputeCases = (view: string, orderId?: string) =>
  get<{ cases: DisputeCaseEntry[] }>(withQuery('/operations/dispute-cases', { view, orderId }));

export const getDisputeCaseRecord = (caseId: string) =>
  getNow<DisputeCaseRecord>(path`/operations/dispute-cases/${caseId}`);
