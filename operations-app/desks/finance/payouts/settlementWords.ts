import type { Tone } from '@vemora/ui';

interface SettlementStatus {
  key: string;
  label: string;
  tone: Tone;
}

const NEVER_SENT = 'Closed, never sent';

/** In the order of the list's tabs. The first three are left from payouts that workers approved. */
export const SETTLEMENT_STATUSES: readonly SettlementStatus[] = [
  { key: 'DRAFT', label: NEVER_SENT, tone: 'neutral' },
  { key: 'PENDING_APPROVAL', label: NEVER_SENT, tone: 'alert' },
  { key: 'APPROVED', label: NEVER_SENT, tone: 'neutral' },
  { key: 'PENDING', label: 'Sending', tone: 'neutral' },
  { key: 'PROVIDER_SENT', label: 'Sent', tone: 'neutral' },
  { key: 'PAID', label: 'Completed', tone: 'neutral' },
  { key: 'FAILED', label: 'Failed', tone: 'alert' },
  { key: 'UNKNOWN', label: 'Outcome unknown', tone: 'alert' },
  { key: 'REJECTED', label: 'Rejected', tone: 'neutral' },
];

export const settlementStatus = (status: string): SettlementStatus =>
  SETTLEMENT_STATUSES.find(({ key }) => key === status) ?? {
    key: status,
    label: status,
    tone: 'neutral',
  };

const ACTORS = { 'OPERATOR:': 'worker ', 'MERCHANT:': 'merchant ', 'RIDER:': 'rider ' };

/** Who did something, from the service's "OPERATOR:op-1". */
export function actorWords(actor: string | null | undefined): string {
  if (!actor) return '-';
  if (actor.startsWith('SYSTEM')) return 'the system';
  const known = Object.entries(ACTORS).find(([prefix]) => actor.startsWith(prefix));
  return known ? actor.replace(...known) : actor;
}
