export const SYNC_BACKOFF_BASE_MS = 2000;
export const SYNC_BACKOFF_CAP_MS = 300_000;

const MOST_DOUBLINGS = 30;

export interface BackoffOptions {
  baseMs?: number;
  capMs?: number;
  /** A source of numbers from 0 up to, but not including, 1. */
  random?: () => number;
}

/**
 * How long to wait before the next try. The wait doubles with each attempt; the random part keeps
 * many devices that lost the same connection from coming back at once.
 */
export function nextBackoffDelayMs(
  attempt: number,
  {
    baseMs = SYNC_BACKOFF_BASE_MS,
    capMs = SYNC_BACKOFF_CAP_MS,
    random = Math.random,
  }: BackoffOptions = {},
): number {
  const doublings = Math.min(Math.max(0, Math.floor(attempt)), MOST_DOUBLINGS);
  return Math.min(capMs, baseMs * 2 ** doublings) + Math.floor(random() * baseMs);
}
