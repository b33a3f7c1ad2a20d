import { useQuery } from '@tanstack/react-query';
import { Card, Stack, ThemedText } from '@vemora/ui';
import { adAccounts } from './queries';

declare global {
  interface ReadFamilies {
    'ad-accounts': true;
  }
}

/** What merchants have paid in for their advertising. */
export function PrepaidBalances() {
  const { data, isError } = useQuery(adAccounts);
  const accounts = isError ? undefined : data;
  return (
    <Card>
      <Stack gap={2}>
        <ThemedText variant="heading">Prepaid balances</ThemedText>
        {accounts?.length === 0 && <ThemedText>No advertising balances yet.</ThemedText>}
        {accounts?.map(({ merchant_id, currency, balance }) => (
          <ThemedText key={`${merchant_id} ${currency}`} tone="muted">
            {`${merchant_id}: ${currency} ${balance}`}
          </ThemedText>
        ))}
        <ThemedText variant="bodySmall" tone="muted">
          Merchants add money themselves in the Merchant app (from their payout balance, or by MTN
          Mobile Money or Airtel Money). Operations does not record deposits.
        </ThemedText>
      </Stack>
    </Card>
  );
}
