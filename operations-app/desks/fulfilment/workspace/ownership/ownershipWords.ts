import { formatDateTime } from '@vemora/ui';
import type { FulfilmentRecord } from '../../../../api/fulfilment/fulfilment';
import { lowerCodeFirstGap } from '../../../../desk-kit/words';

/** Who looks after the order, since when, and how they came to. */
export function ownerLine({ ownership: { owner }, i_own_it }: FulfilmentRecord): string {
  if (!owner) return 'No Fulfilment Officer yet.';
  const who = i_own_it ? 'you' : owner.name || 'assigned';
  const since = `${formatDateTime(owner.since)} (${lowerCodeFirstGap(owner.reason)})`;
  return `Fulfilment Officer: ${who} since ${since}. Customers and partners see "Vemora Support".`;
}
