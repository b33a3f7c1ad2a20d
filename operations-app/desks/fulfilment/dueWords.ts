import { orDash } from '../../desk-kit/words';

const MINUTE = 60_000;

/**
 * "in 5 min" or "5 min overdue", to the nearest minute.
 * @param now When the deadline was read, in milliseconds.
 */
export function dueWords(deadline: string, now: number): string {
  const minutes = Math.round((Date.parse(deadline) - now) / MINUTE);
  if (Number.isNaN(minutes)) return orDash(minutes);
  return minutes < 0 ? `${-minutes} min overdue` : `in ${minutes} min`;
}
