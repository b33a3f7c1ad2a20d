// Whether a record is still the one that the worker saw, asked before a decision on it goes out.

/** A text of everything a worker saw. Another order or another value gives another text. */
export const reviewSnapshot = (...values: unknown[]): string => JSON.stringify(values);

/** The same for records of money. */
export const financialReviewKey = reviewSnapshot;

export const matchesFinancialReview = (
  reviewed: string | null | undefined,
  current: string | null | undefined,
): boolean => typeof reviewed === 'string' && reviewed === current;

/** @param ready Whether the current snapshot comes from a fresh read that is complete and not failing. */
export const reviewUnchanged = (
  reviewed: string | null | undefined,
  current: string | null | undefined,
  ready: boolean,
): boolean => ready && matchesFinancialReview(reviewed, current);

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
    | { state: string; state_entered_at: string; current_rider_id?: string | null }
    | null
    | undefined,
  row: { state: string; rider?: { id: string } | null },
): boolean =>
  Boolean(expectedStateEnteredAt) &&
  candidates?.state_entered_at === expectedStateEnteredAt &&
  candidates?.state === row.state &&
  (candidates.current_rider_id ?? null) === (row.rider?.id ?? null);

/** A decision on a support case, held while the worker confirms it. */
interface SupportDecision<Action extends string, Destination extends string> {
  caseId: string;
  /** The case's version that the worker saw. */
  version: number;
  action: Action;
  reason: string;
  /** The question that the worker confirms. */
  title: string;
  destination?: Destination;
}

export const reviewedSupportDecision = <Action extends string, Destination extends string = string>(
  caseId: string,
  version: number,
  action: Action,
  reason: string,
  title: string,
  destination?: Destination | '',
): SupportDecision<Action, Destination> => ({
  caseId,
  version,
  action,
  reason: reason.trim(),
  title,
  ...(destination ? { destination } : undefined),
});

export const decisionStillCurrent = (
  decision: Pick<SupportDecision<string, string>, 'caseId' | 'version'>,
  caseId: string,
  version: number,
): boolean => decision.caseId === caseId && decision.version === version;
