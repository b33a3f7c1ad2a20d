import { Button } from '../components/Button';
import { Card } from '../components/Card';
import { InlineAlert } from '../components/InlineAlert';
import { ThemedText } from '../components/Text';
import { Stack } from '../layout/Arrange';
import { useNetworkStatus } from '../offline/networkMonitor';
import { type InstalmentPage, purchaseLines } from './instalments';
import { useInstalmentCheck } from './useInstalmentCheck';

export type { InstalmentPage, InstalmentPurchase } from './instalments';

export interface AssistedInstalmentsProps {
  /** Reads a page of the assisted customer's purchases: the first, or the one that a `next` leads to. */
  readPage: (cursor?: string) => Promise<InstalmentPage>;
}

/** For somebody who assists a customer: a short look at what that customer pays bit by bit. */
export function AssistedInstalments({ readPage }: AssistedInstalmentsProps) {
  const { online } = useNetworkStatus();
  const { check, load, clear } = useInstalmentCheck(readPage);
  const page = check.step === 'shown' && online ? check.page : undefined;
  return (
    <Stack gap={3}>
      <Button
        block
        size="lg"
        variant="secondary"
        disabled={check.step === 'loading' || !online}
        onPress={() => load()}
      >
        {page ? 'Check payments again' : 'Check Pay bit by bit'}
      </Button>
      {!online && <ThemedText>Connect to the internet, then check again.</ThemedText>}
      {check.step === 'loading' && (
        <ThemedText tone="muted" aria-live="polite">
          Checking payments…
        </ThemedText>
      )}
      {check.step === 'failed' && (
        <ThemedText tone="alert" accessibilityRole="alert">
          Could not check payments. Try again or ask Vemora Support.
        </ThemedText>
      )}
      {page && <Purchases page={page} onMore={load} onDone={clear} />}
    </Stack>
  );
}

interface PurchasesProps {
  page: InstalmentPage;
  onMore: (cursor: string) => void;
  onDone: () => void;
}

const Purchases = ({ page: { purchases, next }, onMore, onDone }: PurchasesProps) => (
  <Stack gap={3}>
    {purchases.length === 0 && <ThemedText>No Pay bit by bit purchases.</ThemedText>}
    {purchases.map((purchase) => (
      <Card key={purchase.id} padding="sm">
        {purchaseLines(purchase).map((line, index) => (
          <ThemedText key={line} variant={index === 0 ? 'label' : 'body'}>
            {line}
          </ThemedText>
        ))}
      </Card>
    ))}
    {next ? (
      <Button variant="secondary" onPress={() => onMore(next)}>
        More purchases
      </Button>
    ) : null}
    <InlineAlert>
      You can only check these payments here. Do not take cash or request a new payment.
    </InlineAlert>
    <Button variant="secondary" onPress={onDone}>
      Done
    </Button>
  </Stack>
);
