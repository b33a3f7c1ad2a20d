import { ApiError } from '../core/client';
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
export async function runBulkReview(
  queue: BulkReviewQueue,
  ids: string[],
  action: string,
  input: Record<string, unknown>,
  still: StillSo,
): Promise<BulkDecisionResult> {
  const body = { ids, action, input, confirm: true };
  const answer = await post<BulkDecisionResult | null>(
    path`/operations/bulk/${queue}`,
    body,
    still,
  );
  // The records may be decided, but nobody knows which.
  if (!answer) throw new ApiError(200, 'Could not read the answer.');
  // A list that comes as nothing is empty.
  return { ...answer, results: answer.results ?? [] };
}
