import { Card } from '../../components/Card';
import type { TableColumn } from '../../components/Table';
import { ThemedText } from '../../components/Text';
import { formatDate, formatDateTime, formatUgx } from '../../format/format';
import { Section } from '../../layout/Section';
import { EmptyState } from '../../states/EmptyState';
import { type EarningStatementRow, HOLD_STATUS } from '../payoutRecords';
import { isPositive } from '../payoutRules';
import { CellLines, StatusBadge, WalletTable } from '../WalletTable';

const columns = (wide: boolean): TableColumn<EarningStatementRow>[] => [
  {
    key: 'order',
    header: 'Order',
    primary: true,
    grow: 1.75,
    render: ({ orderRef, deliveredAt }) => (
      // Heads the card of its row, so it keeps to the left.
      <CellLines
        wide
        lines={[
          { text: `Order ${orderRef}`, variant: 'label' },
          { text: `Delivered ${formatDate(deliveredAt)}`, tone: 'muted' },
        ]}
      />
    ),
  },
  {
    key: 'earning',
    header: 'Earning',
    align: 'right',
    render: ({ earning }) => <ThemedText variant="label">{formatUgx(earning)}</ThemedText>,
  },
  {
    key: 'payable',
    header: 'Payable at delivery',
    align: 'right',
    render: ({ payableAtDelivery }) => formatUgx(payableAtDelivery),
  },
  { key: 'held', header: 'Held', align: 'right', render: ({ held }) => formatUgx(held) },
  {
    key: 'release',
    header: 'Release date',
    grow: 2,
    render: (row) => (
      <CellLines
        wide={wide}
        lines={[
          ...releaseLines(row).map((text) => ({ text })),
          isPositive(row.usedForRefund) && {
            text: `${formatUgx(row.usedForRefund)} used for a refund`,
            tone: 'muted',
          },
        ]}
      />
    ),
  },
  {
    key: 'status',
    header: 'Status',
    grow: 1.5,
    render: ({ status }) => <StatusBadge status={status} words={HOLD_STATUS} />,
  },
];

function releaseLines({ allocations, releasedAt, releaseAt }: EarningStatementRow): string[] {
  if (allocations?.length) {
    return allocations.map((part) => {
      const release = part.releaseAt
        ? formatDateTime(part.releaseAt)
        : 'Awaiting equipment acceptance';
      return `${formatUgx(part.remaining)} · ${release}`;
    });
  }
  return [releasedAt ? `Released ${formatDate(releasedAt)}` : formatDate(releaseAt)];
}

interface Props {
  statement: readonly EarningStatementRow[];
  wide: boolean;
  testID: string;
}

export const EarningsByOrder = ({ statement, wide, testID }: Props) => (
  <Section
    title="Earnings by order"
    description="Each delivered order: what could be withdrawn at delivery, what is held, and when the held part is released."
    testID={testID}
  >
    {statement.length === 0 ? (
      <Card>
        <EmptyState
          compact
          icon="receipt"
          title="No delivered orders yet"
          description="When an order is delivered, its earning appears here with the part that is held and its release date."
        />
      </Card>
    ) : (
      <WalletTable
        wide={wide}
        columns={columns(wide)}
        rows={statement}
        rowKey={({ orderRef, deliveredAt }) => `${orderRef}-${deliveredAt}`}
      />
    )}
  </Section>
);
