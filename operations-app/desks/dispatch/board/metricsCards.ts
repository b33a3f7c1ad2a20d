/*
 * Turns the dispatch metrics into labelled figures, each with a flag for whether it needs
 * attention, and into one line on the ages of waiting deliveries. Waits arrive in milliseconds and
 * are written in minutes.
 */
import type { DispatchMetrics } from '../../../api/dispatch/dispatch';
import type { Figure } from '../../../desk-kit/layout/Figures';
import { isMissing, orDash } from '../../../desk-kit/words';

const MINUTE = 60_000;
/**
 * Only a longer wait alerts: 900,000 ms does not, 900,001 ms does.
 */
const LONG_WAIT = 15 * MINUTE;

export function waitWords(milliseconds: number | null | undefined): string {
  if (isMissing(milliseconds)) return '—';
  // Anything from a minute up is rounded to the nearest one, so 90,000 ms gives "2 min".
  return milliseconds < MINUTE ? '<1 min' : `${Math.round(milliseconds / MINUTE)} min`;
}

const card = (label: string, value: number | string, alert: boolean): Figure => ({
  label,
  value: orDash(value),
  alert,
});

/** Things of which there should be none. */
const trouble = (label: string, count: number) => card(label, count, count > 0);

/**
 * A missing oldest wait counts as 0 and raises no alert. Having nobody available alerts only while
 * a delivery waits.
 */
export const metricsCards = (now: DispatchMetrics): Figure[] => [
  trouble('Waiting for a delivery partner', now.waiting_for_rider),
  card('Oldest wait', waitWords(now.oldest_waiting_ms), (now.oldest_waiting_ms ?? 0) > LONG_WAIT),
  card('Average wait', waitWords(now.average_waiting_ms), false),
  card(
    'Delivery Partners available',
    now.riders_available,
    now.riders_available === 0 && now.waiting_for_rider > 0,
  ),
  card('Delivery Partners on jobs', now.riders_on_jobs, false),
  trouble('Pickups overdue', now.pickup_overdue),
  trouble('No delivery partner accepted', now.no_rider_accepted),
  trouble('Delivery failed', now.delivery_failed),
  trouble('Delivery Partner GPS not current', now.riders_with_location_not_current),
];

export function waitingByAge({ age_buckets = [] }: DispatchMetrics): string {
  const buckets = age_buckets.map(({ label, count }) => `${label} ${count}`).join(' · ');
  // No buckets join to an empty text, which is then written as "none".
  return `Waiting by age: ${buckets || 'none'}. Delivery overdue: not tracked (no delivery deadline exists).`;
}
