import { Button, Select, Stack } from '@vemora/ui';
import type { PurchaseOrderRow } from '../../../api/wholesale/wholesaleOrders';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { OpenedInSight } from '../../../desk-kit/layout/OpenedInSight';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { usePageTitle } from '../../../desk-kit/place/usePageTitle';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { PageButtons } from '../../../desk-kit/read/PageButtons';
import { SearchOnPress } from '../../../desk-kit/read/SearchOnPress';
import { useLast } from '../../../desk-kit/read/useLast';
import { type Queue, useQueue } from '../../../desk-kit/read/useQueue';
import { useRead } from '../../../desk-kit/read/useRead';
import { optionsOf } from '../../../desk-kit/words';
import { purchaseOrders } from '../queries';
import { amountWords, tradeWords } from '../wholesaleWords';
import { itemWords } from './orderLines';
import { PurchaseOrder } from './PurchaseOrder';

const PROBLEMS = {
  REVIEW_OVERDUE: 'Late seller review',
  UNPAID: 'Waiting for payment',
  PAID_NOT_PREPARED: 'Paid but not prepared',
  CANCELLED_AFTER_PAYMENT: 'Cancelled after payment',
  DISPUTED: 'In dispute',
  DELIVERY_REPRICED: 'Delivery price changed',
};

/** What businesses have ordered from wholesalers, a page at a time. */
export function PurchaseOrders() {
  const queue = useQueue(usePlace('Wholesale'), { record: 'orderId' });
  const { problem = '', q = '' } = queue.params;
  const list = useRead(purchaseOrders(problem, q, queue.page));
  const problems = useLast(list.data?.exceptions ?? undefined) ?? PROBLEMS;
  return (
    <Stack gap={3}>
      <SearchOnPress
        label="Find purchase order or business"
        button="Find orders"
        term={q}
        onSearch={(text) => queue.filter({ q: text || undefined })}
      />
      <Select
        label="Show orders"
        options={[{ value: '', label: 'All purchase orders' }, ...optionsOf(problems)]}
        value={problem}
        onValueChange={(code) => queue.filter({ problem: code || undefined })}
      />
      <DeskRead of={list} errorTitle="Couldn't load purchase orders" loading="Loading orders…">
        {({ purchase_orders: rows, scanned, has_more }) => (
          <Stack gap={3}>
            <RecordList
              of={rows}
              rowKey="purchase_order_id"
              empty={
                problem
                  ? 'No matching problems on this page. Check the next page if available.'
                  : 'No purchase orders here.'
              }
            >
              {(order) => (
                <OpenedInSight openInRow={order.purchase_order_id === queue.selected}>
                  <OrderEntry order={order} queue={queue} />
                </OpenedInSight>
              )}
            </RecordList>
            <PageButtons
              disabled={list.isFetching}
              onPrevious={queue.page > 1 ? () => queue.goTo(queue.page - 1) : undefined}
              onNext={has_more ? () => queue.goTo(queue.page + 1) : undefined}
            >
              {`Page ${queue.page} · ${scanned} orders checked${problem ? ' (problems are filtered within each page)' : ''}`}
            </PageButtons>
          </Stack>
        )}
      </DeskRead>
    </Stack>
  );
}

interface EntryProps {
  order: PurchaseOrderRow;
  queue: Pick<Queue<object>, 'row' | 'close'>;
}

function OrderEntry({ order, queue }: EntryProps) {
  const { selected, ...link } = queue.row(order.purchase_order_id);
  return (
    <ListEntry>
      <RecordLine
        title={`${order.po_number} · ${tradeWords(order.buyer, order.wholesaler)}`}
        lines={[
          `${order.lifecycle_label} · ${amountWords(order.total ?? order.goods_total)} · ${order.order_number || 'no order yet'}`,
          itemWords(order.item_names),
        ]}
        actions={
          selected ? (
            <Button variant="secondary" size="sm" onPress={queue.close}>
              Close
            </Button>
          ) : (
            <Button
              variant="secondary"
              size="sm"
              accessibilityLabel={`Open ${order.po_number}`}
              {...link}
            >
              Open
            </Button>
          )
        }
      />
      {selected && <OpenOrder order={order} />}
    </ListEntry>
  );
}

function OpenOrder({ order }: { order: PurchaseOrderRow }) {
  usePageTitle({ record: order.po_number });
  return <PurchaseOrder id={order.purchase_order_id} />;
}
