/**
 * Checks that desks make before a decision goes out: that the record is still the one the worker
 * saw, and that what was typed can be sent.
 */

const DAY_MS = 86_400_000;
const KAMPALA_AHEAD_MS = 3 * 3_600_000;

/** The order's reference as it was given, else its id. */
export function exactOrderReference(reference: unknown, fallback: unknown): string {
  if (typeof reference === 'string' && reference.trim()) return reference;
  return typeof fallback === 'string' && fallback ? fallback : 'Not recorded';
}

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

/** Whether a restriction concerns an organisation rather than one person. */
export const isGroupSubject = (subjectType: string): boolean =>
  subjectType === 'MERCHANT' || subjectType === 'FACILITY';

const isWholeNumber = (text: string, most: number): boolean => {
  const value = text.trim() ? Number(text) : Number.NaN;
  return Number.isInteger(value) && value >= 1 && value <= most;
};

/** @param duration Hours of an "URGENT" restriction (empty for the usual time), days of a "SENIOR" one. */
export function validRestrictionDuration(kind: string, duration: string): boolean {
  switch (kind) {
    case 'HOURS_24':
    case 'DAYS_7':
      return true;
    case 'URGENT':
      return !duration.trim() || isWholeNumber(duration, 72);
    case 'SENIOR':
      return isWholeNumber(duration, 30);
    default:
      return false;
  }
}

/** A plain decimal from 0 to 1. */
export const decimalRate = (text: string): boolean =>
  /^(\d+(\.\d+)?|\.\d+)$/.test(text.trim()) && Number(text) <= 1;

/** A plain decimal, or nothing. */
export const nonnegativeAmount = (text: string): boolean =>
  /^(\d+(\.\d+)?)?$/.test(text.trim()) && Number.isFinite(Number(text));

const dayOf = (time: number): string => new Date(time).toISOString().slice(0, 10);

/** A real calendar day, written "YYYY-MM-DD". */
export function validDay(text: string): boolean {
  if (!/^\d{4}-\d{2}-\d{2}$/.test(text)) return false;
  const midnight = Date.parse(`${text}T00:00:00Z`);
  return !Number.isNaN(midnight) && dayOf(midnight) === text;
}

/** @param mostDays The longest range allowed, counting both its first and its last day. */
export function validRange(from: string, to: string, mostDays = Number.POSITIVE_INFINITY): boolean {
  if (!validDay(from) || !validDay(to) || from > to) return false;
  return (Date.parse(to) - Date.parse(from)) / DAY_MS + 1 <= mostDays;
}

/** The given number of days in Kampala, today being the last. */
export function kampalaPeriod(days: number, now = Date.now()): { from: string; to: string } {
  const inKampala = now + KAMPALA_AHEAD_MS;
  return { from: dayOf(inKampala - (days - 1) * DAY_MS), to: dayOf(inKampala) };
}

/** A decision on a support case, held while the worker confirms it. */
export interface SupportDecision<Action extends string, Destination extends string> {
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
