import { Badge, Card, formatDateTime, InlineAlert, Section, ThemedText } from '@vemora/ui';
import type { TreasuryBalances } from '../../../api/treasury/treasury';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { codeLabels, joined, orDash } from '../../../desk-kit/words';
import { formatAmount } from '../treasuryWords';

const processorName = codeLabels(
  { PAYTOTA: 'Paytota', DIRECT: 'MTN / Airtel direct' },
  () => 'misconfigured',
);
const accountName = codeLabels({ PAYTOTA: 'Paytota' }, (code) => code);

const UNREADABLE =
  'The Paytota balance could not be read right now. Transfers funded by Paytota are blocked until it can.';

interface Props {
  of: TreasuryBalances;
  currency: string;
}

/** Where customers' money comes in, and what is held there. */
export const CollectionAccounts = ({ of: balances, currency }: Props) => (
  <Card>
    <Section
      title="Collection accounts"
      actions={
        <>
          <Processor use="New payments" code={balances.collection_processor} />
          <Processor use="New payouts" code={balances.payout_processor} />
        </>
      }
    >
      <RecordList
        plain
        of={balances.clearing}
        rowKey="account_ref"
        empty="No customer money has been collected in this country yet."
      >
        {({ account_ref, held }) => (
          <ThemedText>
            {`${accountName(account_ref)}: ${formatAmount(held, currency)} held for customers, partners and Vemora (ledger)`}
          </ThemedText>
        )}
      </RecordList>
      {balances.paytota.configured && <Paytota of={balances.paytota} currency={currency} />}
      <ThemedText variant="caption" tone="muted">
        Nothing on this tab moves money. Every figure is recalculated on the server when a transfer
        is reserved and again when it is executed.
      </ThemedText>
    </Section>
  </Card>
);

const Processor = ({ use, code }: { use: string; code: string }) => (
  <Badge tone={code === 'MISCONFIGURED' ? 'alert' : 'neutral'}>
    {`${use}: ${processorName(code)}`}
  </Badge>
);

function Paytota({
  of: { balance, error, payouts, bank_payouts },
  currency,
}: {
  of: TreasuryBalances['paytota'];
  currency: string;
}) {
  const money = (amount: string) => formatAmount(amount, currency);
  return (
    <>
      {balance ? (
        <ThemedText>
          {joined(
            `Paytota now: ${money(balance.available_balance)} available for withdrawal`,
            `${money(balance.available_payout_balance)} available for payouts`,
            `read ${formatDateTime(balance.fetched_at)}`,
          )}
        </ThemedText>
      ) : (
        <InlineAlert tone="warning">{error || UNREADABLE}</InlineAlert>
      )}
      <ThemedText>
        {joined(
          `Paytota payouts: ${money(payouts.paid)} paid`,
          `${money(payouts.in_flight)} in ${orDash(payouts.in_flight_count)} payout(s) on the way`,
          !!payouts.abandoned_count && `${payouts.abandoned_count} stopped after failing`,
        )}
      </ThemedText>
      <ThemedText variant="caption" tone="muted">
        {bank_payouts.enabled
          ? 'Automated Paytota bank payouts are switched on.'
          : bank_payouts.blockedReason}
      </ThemedText>
    </>
  );
}
