import {
  Card,
  EmptyState,
  formatUgx,
  Grid,
  SearchField,
  Stack,
  StatCard,
  Tabs,
  ThemedText,
  Toolbar,
} from '@vemora/ui';
import { View } from 'react-native';
import type {
  InvoiceList,
  MerchantInvoices as Invoices,
  MerchantInvoice,
} from '../../../api/finance/financeRecords';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { currentAnswer } from '../../../desk-kit/read/currentAnswer';
import { matchesResolutionSearch } from '../../../desk-kit/read/searchMatches';
import { rowsRead } from '../../../desk-kit/read/tabCounts';
import { useQueue } from '../../../desk-kit/read/useQueue';
import { orDash } from '../../../desk-kit/words';
import { merchantInvoices } from '../queries';
import { Status } from '../shared/Status';
import { useShownRead } from '../shared/useShownRead';
import { InvoiceTable } from './InvoiceTable';
import { PaymentDialog } from './PaymentDialog';
import { useInvoicePayment } from './useInvoicePayment';

const MOST = 200;

const LISTS: readonly InvoiceList[] = ['OPEN', 'OVERDUE', 'SETTLED'];

const EMPTY: Record<InvoiceList, string> = {
  OPEN: 'No open invoices',
  OVERDUE: 'No overdue invoices',
  SETTLED: 'No settled invoices yet',
};

const matching = (rows: readonly MerchantInvoice[], search: string): MerchantInvoice[] =>
  rows.filter(({ invoiceNumber, merchantName, orderRef }) =>
    matchesResolutionSearch(search, invoiceNumber, merchantName, orderRef),
  );

/** How many invoices there are in a list, where the service says so. */
const countIn = (invoices: Invoices | undefined, list: 'OPEN' | 'OVERDUE'): number | undefined => {
  const count = invoices?.counts?.[list];
  return count === undefined ? undefined : Number(count);
};

/** What merchants owe the platform. */
export function MerchantInvoices() {
  const { params, filter, search } = useQueue(usePlace('Finance'), { least: 1 });
  const list = LISTS.find((one) => one === params.list) ?? 'OPEN';
  const read = useShownRead(merchantInvoices(list));
  const payment = useInvoicePayment(list);
  const latest = currentAnswer(read);
  return (
    <Stack gap={3} testID="fin-merchant-invoices">
      {latest && <Totals of={latest} />}
      <Outcome of={payment.decision} tone="success" />
      <Toolbar>
        <View style={{ flexGrow: 1, flexBasis: 320 }}>
          <Tabs
            variant="pill"
            accessibilityLabel="Invoice status"
            tabs={[
              { key: 'OPEN', label: 'Open', count: countIn(latest, 'OPEN') },
              { key: 'OVERDUE', label: 'Overdue', count: countIn(latest, 'OVERDUE') },
              { key: 'SETTLED', label: 'Settled' },
            ]}
            active={list}
            onChange={(next) => {
              payment.decision.clear();
              filter({ list: next });
            }}
          />
        </View>
        <SearchField
          label="Search these invoices"
          placeholder="Invoice number, merchant or order"
          value={search.text}
          onChangeText={search.change}
          onSubmit={search.submit}
          testID="fin-invoice-search"
        />
      </Toolbar>
      <Status of={rowsRead(read)}>
        {(invoices) => {
          const found = matching(invoices.rows, search.text);
          return (
            <>
              {invoices.rows.length === 0 && (
                <Card>
                  <EmptyState
                    compact
                    icon="receipt"
                    title={EMPTY[list]}
                    description={
                      list === 'SETTLED'
                        ? 'An invoice appears here once it is fully recovered or paid.'
                        : 'An invoice is issued when a refund is paid after the merchant has already withdrawn the money.'
                    }
                  />
                </Card>
              )}
              {invoices.rows.length > 0 && found.length === 0 && (
                <Card>
                  <EmptyState
                    compact
                    icon="search"
                    title="No invoice matches your search"
                    description={`Searched the ${invoices.rows.length} invoices in this list.`}
                    action={{ label: 'Clear search', onPress: () => search.change('') }}
                  />
                </Card>
              )}
              {found.length > 0 && (
                <InvoiceTable of={found} settled={list === 'SETTLED'} onPay={payment.open} />
              )}
              {invoices.rows.length >= MOST && (
                <ThemedText variant="caption" tone="muted">
                  Showing the first 200 invoices in this list.
                </ThemedText>
              )}
            </>
          );
        }}
      </Status>
      <PaymentDialog of={payment} />
    </Stack>
  );
}

function Totals({ of: invoices }: { of: Invoices }) {
  const overdue = countIn(invoices, 'OVERDUE');
  const late = overdue !== undefined && overdue > 0;
  return (
    <Grid minColumnWidth={220} maxColumns={3}>
      <StatCard
        icon="banknote"
        label="Total owed to Vemora"
        value={formatUgx(invoices.totalOutstanding)}
        caption="Recovered from each merchant's next earnings"
      />
      <StatCard
        icon="receipt"
        label="Open invoices"
        value={orDash(countIn(invoices, 'OPEN'))}
        caption="Not yet settled"
      />
      <StatCard
        icon="clock"
        label="Overdue"
        value={orDash(overdue)}
        tone={late ? 'alert' : 'default'}
        caption={
          late
            ? 'Past the due date and still open'
            : overdue === 0
              ? 'None past the due date'
              : undefined
        }
      />
    </Grid>
  );
}
