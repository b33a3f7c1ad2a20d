import { ThemedText } from '@vemora/ui';
import type { LineEntry } from '../../../api/finance/itemReconciliation';
import { Unfold } from '../../../desk-kit/layout/Unfold';
import { joined, spacedCode } from '../../../desk-kit/words';
import { Entry } from './Entry';
import { Parts } from './Parts';
import { recorded } from './reportWords';

/** A posting of an order line. */
export function EntryRow({ entry }: { entry: LineEntry }) {
  const { entryId, type, side, amount, currency, account, issues, parts } = entry;
  const { paymentId, batchId, refundId, reversesEntryId } = entry;
  return (
    <Entry
      title={`${spacedCode(type)} · ${side} ${recorded(amount, currency)}`}
      lines={[`${spacedCode(account)} · ${entryId}`]}
      issues={issues}
    >
      <Unfold words={{ show: `View ${parts.length} allocation(s)`, hide: 'Hide allocations' }}>
        <ThemedText variant="bodySmall" tone="muted">
          {joined(
            paymentId && `Payment ${paymentId}`,
            batchId && `Batch ${batchId}`,
            refundId && `Refund ${refundId}`,
            reversesEntryId && `Reverses ${reversesEntryId}`,
          )}
        </ThemedText>
        <Parts of={parts} currency={currency} />
      </Unfold>
    </Entry>
  );
}
