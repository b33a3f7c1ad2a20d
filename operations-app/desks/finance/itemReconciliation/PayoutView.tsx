import { Card, Stack, ThemedText } from '@vemora/ui';
import type { PayoutReport } from '../../../api/finance/itemReconciliation';
import { spacedCode } from '../../../desk-kit/words';
import { Issues } from './Issues';
import { Page } from './Page';
import { Parts } from './Parts';
import { recorded } from './reportWords';

/** Which earnings and charges a payout to a partner is made of. */
export function PayoutView({ report }: { report: PayoutReport }) {
  const { currency, snapshot, providerCost } = report;
  const allocated = [
    { title: 'Cash', parts: snapshot.cash },
    { title: 'Withdrawal charge', parts: snapshot.fee },
    { title: 'Carry-forward', parts: snapshot.carry },
  ];
  return (
    <Stack gap={3}>
      <ThemedText variant="heading">{`Batch ${report.batchId ?? '—'} · ${report.status}`}</ThemedText>
      <Stack gap={1}>
        <ThemedText variant="bodySmall">{`Evidence: ${spacedCode(report.origin)}`}</ThemedText>
        <ThemedText variant="bodySmall">
          {`Cash ${recorded(report.cash, currency)} · withdrawal charge ${recorded(report.withdrawalFee, currency)} · linked journal net ${recorded(report.linkedLedgerNet, currency)}`}
        </ThemedText>
        <ThemedText variant="bodySmall">
          {`Withdrawal charge posted ${report.withdrawalFeePosted} · reversed ${report.withdrawalFeeReversed} · specialist cash ${report.specialistCash} · specialist fee ${report.specialistFee}`}
        </ThemedText>
      </Stack>
      <Issues of={snapshot.issues} />
      {allocated.map(({ title, parts }) => (
        <Card key={title} padding="sm">
          <Parts title={title} of={parts} currency={currency} />
        </Card>
      ))}
      <Card padding="sm">
        <Stack gap={2}>
          <ThemedText variant="subheading">Provider payout cost</ThemedText>
          <ThemedText variant="bodySmall">
            {providerCost
              ? `${recorded(providerCost.amount, providerCost.currency)} · paid by ${spacedCode(providerCost.paidBy)} · entry ${providerCost.entryId}`
              : 'Not recorded.'}
          </ThemedText>
          {providerCost && <Parts of={providerCost.parts} currency={providerCost.currency} />}
        </Stack>
      </Card>
      <Card padding="sm">
        <Page title="Source ledger references" of={snapshot.sourceEntries}>
          {(reference) => <ThemedText variant="bodySmall">{reference}</ThemedText>}
        </Page>
      </Card>
    </Stack>
  );
}
