import { Badge } from '../../components/Badge';
import type { TableColumn } from '../../components/Table';
import { ThemedText } from '../../components/Text';
import { formatDate, formatUgx } from '../../format/format';
import { Section } from '../../layout/Section';
import type { Recovery, RecoveryInvoice } from '../payoutRecords';
import { isPositive } from '../payoutRules';
import { CellLines, WalletTable } from '../WalletTable';

const columns = (wide: boolean): TableColumn<RecoveryInvoice>[] => [
  {
    key: 'invoice',
    header: 'Invoice',
    primary: true,
    grow: 2,
    render: ({ invoiceNumber, reason, orderRef }) => (
      // Heads the card of its row, so it keeps to the left.
      <CellLines
        wide
        lines={[
          { text: invoiceNumber, variant: 'label' },
          { text: `${reason} · order ${orderRef ?? '—'}`, tone: 'muted' },
        ]}
      />
    ),
  },
  {
    key: 'amount',
    header: 'Invoiced',
    align: 'right',
    render: ({ amount }) => (
      <ThemedText variant="bodySmall" tone="muted">
        {formatUgx(amount)}
      </ThemedText>
    ),
  },
  {
    key: 'outstanding',
    header: 'Still owed',
    align: 'right',
    render: ({ outstanding }) => <ThemedText variant="label">{formatUgx(outstanding)}</ThemedText>,
  },
  { key: 'due', header: 'Due', render: (invoice) => <Due wide={wide} invoice={invoice} /> },
  {
    key: 'status',
    header: 'Status',
    render: ({ status, overdue }) => {
      if (status === 'SETTLED') return <Badge tone="success">Settled</Badge>;
      return overdue ? <Badge tone="alert">Overdue</Badge> : <Badge>Open</Badge>;
    },
  },
];

function Due({ invoice, wide }: { invoice: RecoveryInvoice; wide: boolean }) {
  const { status, settledAt, dueAt, overdue } = invoice;
  if (status === 'SETTLED') {
    const text = settledAt ? `Settled ${formatDate(settledAt)}` : 'Settled';
    return <CellLines wide={wide} lines={[{ text }]} />;
  }
  const look = overdue ? ({ variant: 'label', tone: 'alert' } as const) : {};
  return <CellLines wide={wide} lines={[{ text: formatDate(dueAt), ...look }]} />;
}

interface Props {
  recovery: Recovery;
  wide: boolean;
  testID: string;
}

/** What a partner was invoiced for refunds that customers were paid. */
export const RecoveryInvoices = ({ recovery, wide, testID }: Props) => (
  <Section
    title="Invoices from Vemora"
    description={recovery.note ?? undefined}
    meta={
      isPositive(recovery.owed) && <Badge tone="alert">{`${formatUgx(recovery.owed)} owed`}</Badge>
    }
    testID={testID}
  >
    <WalletTable
      wide={wide}
      columns={columns(wide)}
      rows={recovery.invoices}
      rowKey={({ invoiceId }) => invoiceId}
    />
  </Section>
);
