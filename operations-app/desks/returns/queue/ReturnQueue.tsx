import {
  Badge,
  Button,
  formatDateTime,
  formatUgx,
  LoadingSkeleton,
  Row,
  SearchField,
  ThemedText,
} from '@vemora/ui';
import type { ItemReturnPage, ItemReturnRow } from '../../../api/returns/itemReturns';
import type { AppStackParams } from '../../../desk-kit/appStackParams';
import type { Form } from '../../../desk-kit/form/useForm';
import { QueueRow } from '../../../desk-kit/layout/QueueRow';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { rowsRead } from '../../../desk-kit/read/tabCounts';
import type { Queue, RowLink } from '../../../desk-kit/read/useQueue';
import type { Read } from '../../../desk-kit/read/useRead';
import { searchedFor } from '../../../desk-kit/typedValues';
import { joined, lowerCode } from '../../../desk-kit/words';

interface Props {
  queue: Queue<NonNullable<AppStackParams['ItemReturns']>>;
  read: Read<ItemReturnPage>;
  /** What is typed to search for. */
  form: Form<{ search: string }, object>;
}

/** The returns of one tab and search, page by page. */
export function ReturnQueue({ queue, read, form }: Props) {
  const find = () => queue.filter({ q: searchedFor(form.values.search) || undefined });
  return (
    <>
      <Row wrap gap={2}>
        <SearchField
          label="Order number or return tracking number"
          value={form.values.search}
          onChangeText={(search) => form.set({ search })}
          onSubmit={find}
        />
        <Button variant="secondary" onPress={find}>
          Find returns
        </Button>
      </Row>
      <DeskRead
        of={rowsRead(read)}
        offline="Connect to check live returns."
        compact
        errorTitle="Couldn't load returns"
        skeleton={<LoadingSkeleton rows={6} label="Loading returns" />}
      >
        {({ rows, total, page_size }) => (
          <>
            <RecordList
              of={rows}
              rowKey="return_case_id"
              pager={{
                of: queue,
                total,
                pageSize: page_size,
                stepsBack: true,
                disabled: read.isFetching,
              }}
              empty={{ icon: 'undo', title: 'No returns here' }}
            >
              {(row) => <ReturnRow row={row} link={queue.row(row.return_case_id)} />}
            </RecordList>
          </>
        )}
      </DeskRead>
    </>
  );
}

function ReturnRow({ row, link }: { row: ItemReturnRow; link: RowLink }) {
  const waits = row.state === 'AWAITING_OPERATIONS_DECISION';
  return (
    <QueueRow {...link} needsAttention={waits}>
      <Row wrap gap={2} justify="space-between">
        <ThemedText variant="subheading">
          {`Order ${row.order_ref} · ${row.product_name} x${row.quantity}`}
        </ThemedText>
        <Badge tone={waits ? 'alert' : 'neutral'}>{lowerCode(row.state)}</Badge>
      </Row>
      <ThemedText variant="bodySmall" tone="muted">
        {joined(
          row.merchant_name ?? 'Merchant',
          formatUgx(row.refund_amount),
          `requested ${formatDateTime(row.requested_at)}`,
        )}
      </ThemedText>
    </QueueRow>
  );
}
