import { useQuery } from '@tanstack/react-query';
import { Card, Stack, ThemedText } from '@vemora/ui';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import { orDash } from '../../../desk-kit/words';
import { adAccounts } from './queries';

/** What merchants have paid in for their advertising. */
export function PrepaidBalances() {
  const read = useQuery(adAccounts);
  const accounts = read.isError ? undefined : read.data;
  return (
    <Card>
      <Stack gap={2}>
        <ThemedText variant="heading">Prepaid balances</ThemedText>
        <FailedReadNotice of={read} compact title="Couldn't load the balances" />
        {accounts?.length === 0 && <ThemedText>No advertising balances yet.</ThemedText>}
        {accounts?.map(({ merchant_id, currency, balance }) => (
          <ThemedText key={`${merchant_id} ${currency}`} tone="muted">
            {`${merchant_id}: ${orDash(currency)} ${orDash(balance)}`}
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
