import type { Tone } from '@vemora/ui';
import type { SettlementBatch } from '../../../api/accounts/settlements';

const MOST_SHOWN = 10;

/** The newest first. Those without a time stand last. */
export const newestPayouts = (batches: readonly SettlementBatch[]): SettlementBatch[] =>
  [...batches]
    .sort((one, other) => {
      const [a, b] = [one.created_at ?? '', other.created_at ?? ''];
      return a < b ? 1 : a > b ? -1 : 0;
    })
    .slice(0, MOST_SHOWN);

const NEVER_SENT = 'closed (never sent)';

const STATUSES = new Map<string, { label: string; tone: Tone }>([
  ['PAID', { label: 'paid', tone: 'healthy' }],
  ['FAILED', { label: 'failed (confirmed)', tone: 'alert' }],
  ['UNKNOWN', { label: 'outcome unknown', tone: 'alert' }],
  ['PENDING', { label: 'sending', tone: 'neutral' }],
  ['PROVIDER_SENT', { label: 'sent', tone: 'neutral' }],
  ['DRAFT', { label: NEVER_SENT, tone: 'neutral' }],
  ['PENDING_APPROVAL', { label: NEVER_SENT, tone: 'alert' }],
  ['APPROVED', { label: NEVER_SENT, tone: 'neutral' }],
  ['REJECTED', { label: NEVER_SENT, tone: 'neutral' }],
]);

export const payoutStatus = (status: string): { label: string; tone: Tone } =>
  STATUSES.get(status) ?? { label: status, tone: 'neutral' };

const SHORT = new Intl.DateTimeFormat('en-GB', {
  timeZone: 'Africa/Kampala',
  day: 'numeric',
  month: 'short',
  hour: '2-digit',
  minute: '2-digit',
  hourCycle: 'h23',
});

/** The partner's own clock, wherever the worker is: "3 Mar, 10:15". */
export function kampalaTime(at: string | null | undefined): string {
  const moment = at ? new Date(at) : undefined;
  return moment && !Number.isNaN(moment.getTime()) ? SHORT.format(moment) : '—';
}
