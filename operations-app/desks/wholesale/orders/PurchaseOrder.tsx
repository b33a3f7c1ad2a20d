import { Stack, ThemedText } from '@vemora/ui';
import { Lines } from '../../../desk-kit/layout/Lines';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { purchaseOrder, purchaseOrderTimeline } from '../queries';
import {
  deliveryWords,
  goodsWords,
  historyWords,
  moneyWords,
  pickupWords,
  shareWords,
} from './orderLines';
import { timelineHeading, timelineWords } from './timelineLines';

/** Everything that is recorded of a purchase order. Only other desks change it. */
export const PurchaseOrder = ({ id }: { id: string }) => (
  <DeskRead of={useRead(purchaseOrder(id))} compact loading="Loading order…">
    {(order) => (
      <Stack gap={2}>
        <Lines
          variant="bodySmall"
          of={[...order.lines.map(goodsWords), deliveryWords(order.delivery)]}
        />
        <Lines variant="bodySmall" tone="muted" of={[pickupWords(order.delivery)]} />
        <Lines variant="bodySmall" of={moneyWords(order)} />
        <Lines
          variant="bodySmall"
          tone="muted"
          of={[
            ...order.ward_manager_commission.map(shareWords),
            ...order.history.map(historyWords),
          ]}
        />
        <Timeline id={id} />
        <Lines
          variant="bodySmall"
          tone="muted"
          of={[
            'Refunds, disputes and payments for this order are handled on the Refunds, Disputes and Finance desks.',
          ]}
        />
      </Stack>
    )}
  </DeskRead>
);

const Timeline = ({ id }: { id: string }) => (
  <DeskRead of={useRead(purchaseOrderTimeline(id))} compact errorTitle="Couldn't load the timeline">
    {(timeline) => (
      <Stack gap={1}>
        <ThemedText variant="label">{timelineHeading(timeline)}</ThemedText>
        <Lines variant="bodySmall" tone="muted" of={timelineWords(timeline)} />
      </Stack>
    )}
  </DeskRead>
);
