import {
  Badge,
  Button,
  Card,
  formatDate,
  formatUgx,
  Table,
  type TableColumn,
  ThemedText,
  type ThemedTextProps,
} from '@vemora/ui';
import { useWindowDimensions, View } from 'react-native';
import type { MerchantInvoice } from '../../../api/finance/financeRecords';

interface CellProps extends ThemedTextProps {
  below?: string | false;
  /** For amounts. */
  right?: boolean;
  children: string;
}

/** A cell's main text with a smaller one below. */
const Cell = ({ below, right, children, ...text }: CellProps) => (
  <View style={right && { alignItems: 'flex-end' }}>
    <ThemedText variant="bodySmall" {...text}>
      {children}
    </ThemedText>
    {below && (
      <ThemedText variant="caption" tone="muted" style={right && { textAlign: 'right' }}>
        {below}
      </ThemedText>
    )}
  </View>
);

const BOLD = { fontWeight: '700' } as const;

function Due({ of: invoice, right }: { of: MerchantInvoice; right: boolean }) {
  const { status, overdue, settledAt, settledHow, dueAt, issuedAt } = invoice;
  if (status === 'SETTLED') {
    const how = settledHow === 'PAID_TO_VEMORA' ? 'Paid to Vemora' : 'From earnings';
    return (
      <Cell right={right} below={how}>
        {formatDate(settledAt)}
      </Cell>
    );
  }
  const late = overdue ? ({ tone: 'alert', style: BOLD } as const) : {};
  return (
    <Cell right={right} below={`Issued ${formatDate(issuedAt)}`} {...late}>
      {formatDate(dueAt)}
    </Cell>
  );
}

function StateBadge({ status, overdue }: MerchantInvoice) {
  if (status === 'SETTLED') return <Badge tone="success">Settled</Badge>;
  return overdue ? <Badge tone="alert">Overdue</Badge> : <Badge>Open</Badge>;
}

interface Props {
  of: readonly MerchantInvoice[];
  /** These are the settled ones, on which nothing can be paid. */
  settled: boolean;
  onPay: (invoice: MerchantInvoice) => void;
}

/** @param asCards There all values stand at the right. */
const columnsFor = (
  { settled, onPay }: Omit<Props, 'of'>,
  asCards: boolean,
): TableColumn<MerchantInvoice>[] => [
  {
    key: 'invoice',
    header: 'Invoice',
    primary: true,
    grow: 1.6,
    render: ({ invoiceNumber, reason, orderRef }) => (
      <Cell selectable below={orderRef ? `${reason} · order ${orderRef}` : reason}>
        {invoiceNumber}
      </Cell>
    ),
  },
  {
    key: 'merchant',
    header: 'Merchant',
    grow: 1.4,
    render: ({ merchantName, paidAsCompany }) => (
      <Cell right={asCards} below={paidAsCompany && 'Owed by the merchant company'}>
        {merchantName ?? 'Merchant'}
      </Cell>
    ),
  },
  {
    key: 'owed',
    header: 'Still owed',
    align: 'right',
    grow: 1.3,
    render: ({ outstanding, amount }) => (
      <Cell
        right
        style={[BOLD, { fontVariant: ['tabular-nums'] }]}
        below={`of ${formatUgx(amount)} invoiced`}
      >
        {formatUgx(outstanding)}
      </Cell>
    ),
  },
  {
    key: 'due',
    header: settled ? 'Settled' : 'Due',
    render: (row) => <Due of={row} right={asCards} />,
  },
  { key: 'status', header: 'Status', grow: 0.8, render: (row) => <StateBadge {...row} /> },
  ...(settled
    ? []
    : [
        {
          key: 'action',
          header: '',
          grow: 1.3,
          render: (row: MerchantInvoice) =>
            row.status === 'OPEN' && (
              <Button
                variant="secondary"
                size="sm"
                testID={`fin-invoice-pay-${row.invoiceId}`}
                accessibilityLabel={`Record a payment for ${row.invoiceNumber}`}
                onPress={() => onPay(row)}
              >
                Record a payment
              </Button>
            ),
        },
      ]),
];

/** Windows any narrower show each invoice as a card. */
const ROOM_FOR_TABLE = 1100;

export function InvoiceTable({ of: rows, ...rest }: Props) {
  const asTable = useWindowDimensions().width >= ROOM_FOR_TABLE;
  const table = (
    <Table
      testID="fin-invoice-table"
      columns={columnsFor(rest, !asTable)}
      rows={rows}
      rowKey={({ invoiceId }) => invoiceId}
      cardBelow={asTable ? 0 : ROOM_FOR_TABLE}
    />
  );
  return asTable ? <Card padding="sm">{table}</Card> : table;
}
