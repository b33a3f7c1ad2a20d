import {
  Badge,
  Button,
  formatDateTime,
  formatUgx,
  OrderStatusLine,
  PaymentStatusBadge,
  Row,
  Section,
  Table,
  type TableColumn,
  ThemedText,
} from '@vemora/ui';
import type { OrderDetail } from '../../../api/orders/orders';
import { AiSummaryCard } from '../../../desk-kit/cards/AiSummaryCard';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { OrderWorkspacePanel } from '../shared/OrderWorkspacePanel';
import { orderStateTone } from '../shared/orderWords';
import { BuildingMaterials } from './BuildingMaterials';
import { PaymentCheck } from './PaymentCheck';

type Line = OrderDetail['lines'][number];

const LINES: TableColumn<Line>[] = [
  { key: 'merchant', header: 'Merchant', primary: true, render: ({ merchant_id }) => merchant_id },
  {
    key: 'state',
    header: 'Line state',
    render: ({ line_state }) => <Badge tone={orderStateTone(line_state)}>{line_state}</Badge>,
  },
  {
    key: 'subtotal',
    header: 'Subtotal',
    render: ({ line_subtotal }) => formatUgx(line_subtotal),
  },
  {
    key: 'parcel',
    header: 'Parcel',
    render: ({ fulfillment_group_id: groupId }) => groupId && <LogisticsLink groupId={groupId} />,
  },
];

function LogisticsLink({ groupId }: { groupId: string }) {
  const { linkTo } = useAppNavigation();
  return (
    <Button variant="secondary" size="sm" {...linkTo('Logistics', { groupId })}>
      Logistics
    </Button>
  );
}

interface Props {
  of: OrderDetail;
  /** Nothing newer is being read, waits for a connection, or could not be read. */
  isCurrent: boolean;
}

/** Everything that is known of an order, in one page. */
export function OrderRecord({ of: detail, isCurrent }: Props) {
  const { order, lines, payments } = detail;
  const { goToScreen } = useAppNavigation();
  const state = detail.rollup_state ?? order.state;
  const payment = payments?.find((one) => one.state === 'PAID') ?? payments?.[0];
  return (
    <>
      <AiSummaryCard kind="order" id={order.order_id} />
      <OrderStatusLine state={state} audience="staff" />
      <Row wrap gap={2}>
        <Badge tone={orderStateTone(state)}>{state}</Badge>
        <PaymentStatusBadge state={payment?.state} />
        <ThemedText variant="bodySmall">{order.fulfillment_type}</ThemedText>
        <ThemedText variant="bodySmall" tone="muted">
          {`created ${formatDateTime(order.created_at)}`}
        </ThemedText>
      </Row>
      <PaymentCheck payments={payments ?? []} />
      {isCurrent && <BuildingMaterials of={detail} />}
      <Section title="Order lines">
        <Table columns={LINES} rows={lines} rowKey={({ order_line_id }) => order_line_id} />
      </Section>
      <Section title="Order record and timeline">
        <OrderWorkspacePanel orderId={order.order_id} navigate={goToScreen} hideOpenOrder />
      </Section>
    </>
  );
}
