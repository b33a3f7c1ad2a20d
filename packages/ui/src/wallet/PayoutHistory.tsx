import { Card } from '../components/Card';
import type { TableColumn } from '../components/Table';
import { formatDateTime, formatUgx } from '../format/format';
import { Section } from '../layout/Section';
import { EmptyState } from '../states/EmptyState';
import { PAYOUT_STATUS, type PayoutRecord, railLabel } from './payoutRecords';
import { CellLines, StatusBadge, WalletTable } from './WalletTable';

const columns = (wide: boolean): TableColumn<PayoutRecord>[] => [
  { key: 'amount', header: 'Amount', primary: true, render: ({ amount }) => formatUgx(amount) },
  {
    key: 'paidTo',
    header: 'Paid to',
    grow: 1.5,
    render: ({ rail, account }) => railLabel(rail) + (account ? ` · ${account}` : ''),
  },
  {
    key: 'requested',
    header: 'Requested',
    grow: 1.5,
    render: ({ requestedAt, completedAt, providerReference }) => (
      <CellLines
        wide={wide}
        lines={[
          { text: formatDateTime(requestedAt) },
          completedAt && { text: `Completed ${formatDateTime(completedAt)}`, tone: 'muted' },
          providerReference && {
            text: `Reference ${providerReference}`,
            tone: 'muted',
            selectable: true,
          },
        ]}
      />
    ),
  },
  {
    key: 'status',
    header: 'Status',
    render: ({ status, failureReason }) => (
      <CellLines wide={wide} lines={[failureReason && { text: failureReason, tone: 'alert' }]}>
        <StatusBadge status={status} words={PAYOUT_STATUS} />
      </CellLines>
    ),
  },
];

interface Props {
  history: readonly PayoutRecord[];
  wide: boolean;
  testID: string;
}

export const PayoutHistory = ({ history, wide, testID }: Props) => (
  <Section title="Payout history" testID={testID}>
    {history.length === 0 ? (
      <Card>
        <EmptyState
          compact
          icon="history"
          title="No payouts yet"
          description="Each payout you request appears here with its status."
        />
      </Card>
    ) : (
      <WalletTable wide={wide} columns={columns(wide)} rows={history} rowKey={({ id }) => id} />
    )}
  </Section>
);
