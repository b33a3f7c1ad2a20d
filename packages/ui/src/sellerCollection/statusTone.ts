import type { Tone } from '../components/Badge';

const TONES: ReadonlyMap<string, Tone> = new Map(
  Object.entries({
    success: ['ON_SALE', 'ACTIVE', 'ENABLED'],
    alert: ['BLOCKED', 'REJECTED', 'SUSPENDED', 'NEEDS_ACTION', 'HIDDEN_BY_VEMORA'],
    warning: [
      'IN_REVIEW',
      'PENDING_REVIEW',
      'UNCONFIRMED',
      'UNDER_OFFER',
      'RESERVED',
      'AWAITING_FEE_PAYMENT',
    ],
  }).flatMap(([tone, codes]) => codes.map((code) => [code, tone as Tone] as const)),
);

/** What the state of a listing means to its seller. */
export const statusTone = (status?: string | null): Tone => TONES.get(status ?? '') ?? 'neutral';
