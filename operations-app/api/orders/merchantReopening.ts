import { get, path, post, type StillSo } from '../request';

/** A merchant who closed the account asks to have it back. */
export interface ReopenRequest {
  request_id: string;
  merchant_id: string;
  created_at: string;
  note?: string | null;
}

export const listReopenRequests = () =>
  get<ReopenRequest[]>('/operations/merchant-reopen-requests');

export type ReopenDecision = 'APPROVE' | 'REJECT';

export const decideReopenRequest = (
  requestId: string,
  decision: ReopenDecision,
  note: string | undefined,
  still: StillSo,
) =>
  post(path`/operations/merchant-reopen-requests/${requestId}/decide`, { decision, note }, still);
