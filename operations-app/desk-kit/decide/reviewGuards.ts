/** Whether the return case is still the one on whose evidence the worker decided. */
export function sameReturnReview(
  reviewed: { version: number; evidenceConsidered: readonly string[] } | null | undefined,
  current: { version: number; evidence: readonly { evidence_id: string }[] },
): boolean {
  if (!reviewed || !Number.isInteger(reviewed.version)) return false;
  const seen = [...reviewed.evidenceConsidered].sort();
  const now = current.evidence.map(({ evidence_id }) => evidence_id).sort();
  return (
    reviewed.version === current.version &&
    seen.length === now.length &&
    seen.every((id, index) => id === now[index])
  );
}

/**
 * Whether a delivery still waits as the worker saw it, and the board agrees.
 * @param expectedStateEnteredAt When the delivery had entered its state.
 */
export const sameDispatchReview = (
  expectedStateEnteredAt: string | null | undefined,
  candidates:
    | { state: string; state_entered_at: string; current_rider_id: string | null }
    | null
    | undefined,
  row: { state: string; rider?: { id: string } | null },
): boolean =>
  Boolean(expectedStateEnteredAt) &&
  candidates?.state_entered_at === expectedStateEnteredAt &&
  candidates?.state === row.state &&
  candidates.current_rider_id === (row.rider?.id ?? null);

/** Whether a search text, in any case and with blanks around it, stands in one of the fields. */
export function matchesResolutionSearch(
  search: string,
  ...fields: (string | null | undefined)[]
): boolean {
  const wanted = search.trim().toLowerCase();
  return !wanted || fields.some((field) => field?.toLowerCase().includes(wanted));
}
