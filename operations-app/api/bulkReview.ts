import { path, post, type StillSo } from './request';

/** How each record of a bulk decision fared; the service decides every one on its own. */
export interface BulkDecisionResult {
  requested: number;
  succeeded: number;
  failed: number;
  results: { id: string; ok: boolean; error?: string }[];
}

export type BulkReviewQueue = 'pudo-identity' | 'address-reviews' | 'applications';

/** @param ids At most 50. */
export const runBulkReview = (
  queue: BulkReviewQueue,
  ids: string[],
  action: string,
  input: Record<string, unknown>,
  _still: StillSo,
) =>
  post<BulkDecisionResult>(path`/operations/bulk/${queue}`, { ids, action, input, confirm: true });
