import { Button, Card, ThemedText } from '@vemora/ui';
import type { InstalmentQueue } from '../../api/instalments/instalments';
import { ListEntry } from '../../desk-kit/layout/ListEntry';
import { RecordList } from '../../desk-kit/layout/RecordList';
import { CursorPages } from '../../desk-kit/read/CursorPages';
import { shillings } from './instalmentWords';
import { PurchaseSummary } from './PurchaseSummary';
import type { InstalmentView } from './useInstalments';

interface Props {
  queue: InstalmentQueue;
  view: InstalmentView;
  show: (view: InstalmentView) => void;
}

/** The purchases of a filter, and what is protected for all of them. */
export const PurchaseQueue = ({ queue, view, show }: Props) => (
  <>
    <Card padding="sm">
      <ThemedText variant="caption" tone="muted">
        Protected amount, including unresolved collections
      </ThemedText>
      <ThemedText variant="heading">{shillings(queue.protectedAmount)}</ThemedText>
      <ThemedText variant="bodySmall">{`${queue.needsReview} purchases need help`}</ThemedText>
      <ThemedText variant="bodySmall" tone="muted">
        Not available for withdrawal.
      </ThemedText>
    </Card>
    <RecordList
      of={queue.agreements}
      rowKey="id"
      empty={{ icon: 'receipt', title: 'No purchases found.' }}
    >
      {(purchase) => (
        <ListEntry>
          <PurchaseSummary
            purchase={purchase}
            references={[`Purchase: ${purchase.id}`]}
            actions={
              <Button
                variant="secondary"
                size="sm"
                accessibilityLabel={`Open purchase ${purchase.id}`}
                onPress={() =>
                  show({ ...view, purchase: { id: purchase.id, section: 'payments' } })
                }
              >
                Open purchase
              </Button>
            }
          />
        </ListEntry>
      )}
    </RecordList>
    <CursorPages
      after={view.after}
      next={queue.next}
      more="More purchases"
      goTo={(after) => show({ ...view, after })}
    />
  </>
);
