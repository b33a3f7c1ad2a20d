import type { Attributed, RecordedAmount } from '../../../api/finance/itemReconciliation';
import { joined, spacedCode } from '../../../desk-kit/words';

/** An amount as the service has it: whoever reconciles compares every digit. */
export function recorded(amount: RecordedAmount, currency = ''): string {
  if (amount === undefined || amount === null) return 'Not recorded';
  return currency ? `${currency} ${amount}` : amount;
}

function whatFor({ itemId, dealId }: Attributed): string {
  if (itemId) return `Item ${itemId}`;
  return dealId ? `Deal ${dealId}` : 'Unattributed';
}

/** What a part of an amount was allocated to: "Item 12 · Line 3 · EXACT". */
export const partLabel = (part: Attributed): string =>
  joined(whatFor(part), part.lineId && `Line ${part.lineId}`, spacedCode(part.attribution));
