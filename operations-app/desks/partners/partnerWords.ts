import type { Tone } from '@vemora/ui';
import { orDash } from '../../desk-kit/words';

const TONES = new Map<string, Tone>([
  ['ACTIVE', 'healthy'],
  ['ONLINE', 'healthy'],
  ['SUSPENDED', 'alert'],
  ['TERMINATED', 'alert'],
  ['REMOVED', 'alert'],
]);

export const partnerTone = (state: string): Tone => TONES.get(state) ?? 'neutral';

/** "active: 12 · suspended: 1" */
export const countList = (counts: Readonly<Record<string, number>>): string =>
  Object.entries(counts)
    .map(([name, count]) => `${name}: ${orDash(count)}`)
    .join(' · ') || 'none';
