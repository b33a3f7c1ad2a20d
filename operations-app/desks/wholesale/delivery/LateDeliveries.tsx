import { formatDate } from '@vemora/ui';
import type { OverdueDelivery } from '../../../api/wholesale/wholesaleDelivery';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { overdueDeliveries } from '../queries';
import { tradeWords, warehouseWords } from '../wholesaleWords';

/** Orders that were ready long ago and that their wholesaler hasn't delivered. */
export const LateDeliveries = () => (
  <DeskRead
    of={useRead(overdueDeliveries)}
    errorTitle="Couldn't load overdue deliveries"
    loading="Loading deliveries…"
  >
    {(deliveries) => (
      <RecordList
        of={deliveries}
        rowKey="purchase_order_id"
        empty="No overdue free wholesaler deliveries."
      >
        {(delivery) => (
          <ListEntry>
            <RecordLine
              title={`${delivery.po_number} · ${tradeWords(delivery.wholesaler.business_name, delivery.buyer.business_name)}`}
              lines={lateWords(delivery)}
            />
          </ListEntry>
        )}
      </RecordList>
    )}
  </DeskRead>
);

const lateWords = ({
  ready_for_collection_at: ready,
  hours_since_ready,
  flagged_at,
  warehouse,
  fulfillment_group_id,
}: OverdueDelivery) => [
  `Ready for collection ${ready ? formatDate(ready) : '-'} · ${hours_since_ready ?? '-'} h ago · flagged ${formatDate(flagged_at)}`,
  `Pickup: ${warehouseWords(warehouse)} · group ${fulfillment_group_id || '-'}`,
];
