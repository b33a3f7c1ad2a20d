import { formatDateTime, InlineAlert, ThemedText } from '@vemora/ui';
import type { ReactNode } from 'react';
import type { InstalmentPurchase } from '../../api/instalments/instalments';
import { RecordLine } from '../../desk-kit/layout/RecordLine';
import { orDash } from '../../desk-kit/words';
import { instalmentWord, shillings } from './instalmentWords';

interface Props {
  purchase: InstalmentPurchase;
  /** Whose purchase it is, below the summary. */
  references: readonly string[];
  actions?: ReactNode;
}

function itemWords({ items, itemCount }: InstalmentPurchase): string {
  const listed = items.map(({ quantity, name }) => `${quantity} × ${name}`).join(', ');
  const more = itemCount - items.length;
  return `${listed || 'Purchase'}${more > 0 ? ` +${more} more` : ''}`;
}

/** What was bought, how far it is paid, and what stands in the way. */
export function PurchaseSummary({ purchase, references, actions }: Props) {
  const { state, vertical, deadline, unresolvedPayments, unresolvedRefunds } = purchase;
  const open = [
    unresolvedPayments > 0 && `${unresolvedPayments} payment(s) need checking`,
    unresolvedRefunds > 0 && `${unresolvedRefunds} refund(s) not completed`,
  ].filter(Boolean);
  return (
    <RecordLine
      title={itemWords(purchase)}
      lines={[
        `${instalmentWord(state)} · ${orDash(vertical)}`,
        `Paid ${shillings(purchase.paid)} · Left to pay ${shillings(purchase.remaining)}`,
        `Total ${shillings(purchase.total)}`,
        deadline && `Finish by ${formatDateTime(deadline)}`,
      ]}
      actions={actions}
    >
      {purchase.stockProblem && <InlineAlert tone="alert">Seller cannot supply item.</InlineAlert>}
      {open.length > 0 && <ThemedText variant="bodySmall">{open.join('\n')}</ThemedText>}
      <ThemedText variant="bodySmall" tone="muted">
        {[`Stock holds: ${orDash(purchase.heldStock)}`, ...references].join('\n')}
      </ThemedText>
    </RecordLine>
  );
}
