import { Badge, formatDateTime, formatUgx, Stack, Tabs } from '@vemora/ui';
import type { FinanceRefundRow } from '../../../api/finance/financeRecords';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { currentAnswer } from '../../../desk-kit/read/currentAnswer';
import { SearchOnPress } from '../../../desk-kit/read/SearchOnPress';
import { rowsRead, withCounts } from '../../../desk-kit/read/tabCounts';
import { useQueue } from '../../../desk-kit/read/useQueue';
import { exactOrderReference, joined, lastEightOrDash, orDash } from '../../../desk-kit/words';
import { MoneyRecord } from '../../finance/shared/MoneyRecord';
import { MoneyRecords } from '../../finance/shared/MoneyRecords';
import { Status } from '../../finance/shared/Status';
import { useShownRead } from '../../finance/shared/useShownRead';
import { financeRefunds } from '../queries';

const TABS = [
  { key: 'REQUESTED', label: 'Requested' },
  { key: 'APPROVED', label: 'Approved' },
  { key: 'PROCESSING', label: 'Processing' },
  { key: 'COMPLETED', label: 'Completed' },
  { key: 'FAILED', label: 'Failed' },
  { key: 'REJECTED', label: 'Rejected' },
];

/** The refunds of the finance desk, by how far their money has come. */
export function FinanceRefunds() {
  const queue = useQueue(usePlace('Finance'));
  const { params, filter, page } = queue;
  const { q } = params;
  const tab = TABS.find(({ key }) => key === params.list)?.key ?? 'REQUESTED';
  const read = useShownRead(financeRefunds({ tab, page, q }));
  return (
    <Stack gap={3}>
      <SearchOnPress
        label="Find refund"
        placeholder="Order number, refund ID or provider reference"
        term={q}
        onSearch={(text) => filter({ q: text || undefined })}
      />
      <Tabs
        variant="pill"
        accessibilityLabel="Refunds"
        tabs={withCounts(TABS, currentAnswer(read)?.counts)}
        active={tab}
        onChange={(list) => filter({ list })}
      />
      <Status of={rowsRead(read)}>
        {(list) => (
          <MoneyRecords of={list} queue={queue} rowKey="refund_id">
            {(refund) => <RefundRow refund={refund} />}
          </MoneyRecords>
        )}
      </Status>
    </Stack>
  );
}

function RefundRow({ refund }: { refund: FinanceRefundRow }) {
  const { refund_id: id, stage } = refund;
  const order = exactOrderReference(refund.order_number, refund.order_id);
  return (
    <MoneyRecord
      title={`#${order} · ${formatUgx(refund.amount)}`}
      mark={<Badge tone={stage === 'FAILED' ? 'alert' : 'neutral'}>{stage}</Badge>}
      lines={[
        joined(
          `Refund ${lastEightOrDash(id)}`,
          refund.reason_code,
          `by ${orDash(refund.requested_by)}`,
          formatDateTime(refund.created_at),
        ),
      ]}
      opens={{ section: 'refunds', id, name: `refund of ${order}` }}
    />
  );
}
