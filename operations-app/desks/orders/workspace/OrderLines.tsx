import {
  Badge,
  Card,
  Divider,
  formatDateTime,
  formatUgx,
  Row,
  Section,
  Stack,
  ThemedText,
} from '@vemora/ui';
import { Fragment } from 'react';
import type { OrderLine, OrderWorkspace } from '../../../api/orders/orderWorkspace';
import { joined } from '../../../desk-kit/words';
import { LostInTransitButton } from './LostInTransitButton';
import { isFoodOrder } from './orderLinks';
import { ParcelOnItsWay } from './ParcelOnItsWay';

interface Props {
  of: OrderWorkspace;
}

/** What was ordered from each merchant, and where its parcel is. */
export function OrderLines({ of: workspace }: Props) {
  const now = Date.parse(workspace.generated_at);
  return (
    <Card>
      <Section
        title={
          isFoodOrder(workspace)
            ? 'Food ordered and collection'
            : 'Merchants, parcels and delivery partners'
        }
      >
        {workspace.lines.map((line, index) => (
          <Fragment key={line.order_line_id}>
            {index > 0 && <Divider />}
            <Line of={line} orderId={workspace.order.order_id} now={now} />
          </Fragment>
        ))}
      </Section>
    </Card>
  );
}

const CARRIED = ['PICKED_UP', 'OUT_FOR_DELIVERY', 'DELIVERY_FAILED', 'REDELIVERY_SCHEDULED'];

interface LineProps {
  of: OrderLine;
  orderId: string;
  /** When the service made its answer. */
  now: number;
}

function Line({ of: line, orderId, now }: LineProps) {
  const { merchant, parcel, order_line_id } = line;
  return (
    <Stack gap={2}>
      <Row wrap gap={2}>
        <ThemedText variant="subheading">
          {`${merchant.name} · ${formatUgx(line.line_subtotal)}`}
        </ThemedText>
        <Badge>{line.line_state}</Badge>
      </Row>
      <Items of={line} />
      <ReadyEstimate of={line} now={now} />
      <LostInTransitButton
        orderId={orderId}
        orderLineId={order_line_id}
        offered={parcel ? CARRIED.includes(parcel.state) : false}
      />
      {parcel ? (
        <ParcelOnItsWay of={parcel} orderId={orderId} now={now} />
      ) : (
        <ThemedText variant="bodySmall" tone="muted">
          No delivery parcel (pickup order or not yet dispatched).
        </ThemedText>
      )}
      {line.refunds.map(({ refund_id, amount, status, reason_code, created_at }) => (
        <ThemedText key={refund_id} variant="bodySmall" tone="muted">
          {joined(`Refund ${formatUgx(amount)}`, status, reason_code, formatDateTime(created_at))}
        </ThemedText>
      ))}
    </Stack>
  );
}

const Items = ({ of: { retail_items, food_items } }: { of: OrderLine }) => (
  <Stack gap={1}>
    {retail_items?.map(({ id, quantity, name }) => (
      <ThemedText key={id}>{`${quantity} × ${name}`}</ThemedText>
    ))}
    {food_items?.map(({ id, quantity, name, choices }) => (
      <Stack key={id} gap={0}>
        <ThemedText variant="subheading">{`${quantity} × ${name}`}</ThemedText>
        {choices.map((choice) => (
          <ThemedText key={choice}>{choice}</ThemedText>
        ))}
      </Stack>
    ))}
  </Stack>
);

function ReadyEstimate({ of: line, now }: { of: OrderLine; now: number }) {
  const { food_items, estimated_ready_at: estimate, ready_at } = line;
  if (!food_items?.length || !estimate || ready_at) return null;
  const passed = Date.parse(estimate) < now ? ' · estimate passed; check with restaurant' : '';
  return (
    <ThemedText variant="bodySmall" tone="muted">
      {`Estimated ready: ${formatDateTime(estimate)}${passed}`}
    </ThemedText>
  );
}
