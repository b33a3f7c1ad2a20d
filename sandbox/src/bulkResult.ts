import type { BulkDecisionResult } from '../../operations-app/api/bulkReview';

/** The answer to a bulk decision, from how each of its records fared. */
export function bulkResult(results: BulkDecisionResult['results']): BulkDecisionResult {
  const succeeded = results.filter(({ ok }) => ok).length;
  return {
    requested: results.length,
    succeeded,
    failed: results.length - succeeded,
    results,
  };
}
