import { Button, Card, EmptyState, ListGroup, ThemedText } from '@vemora/ui';
import type { InstalmentQueue } from '../../api/instalments/instalments';
import { ListEntry } from '../../desk-kit/layout/ListEntry';
import { CursorPages } from './CursorPages';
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
    {queue.agreements.length === 0 && (
      <EmptyState compact icon="receipt" title="No purchases found." />
    )}
    <ListGroup>
      {queue.agreements.map((purchase) => (
        <ListEntry key={purchase.id}>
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
      ))}
    </ListGroup>
    <CursorPages
      after={view.after}
      next={queue.next}
      more="More purchases"
      goTo={(after) => show({ ...view, after })}
    />
  </>
);
