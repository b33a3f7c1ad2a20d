import { useQuery } from '@tanstack/react-query';
import { Badge, Card, Section, Table, ThemedText } from '@vemora/ui';
import { submittedOrder } from '../queries';
import { orderStateTone } from '../shared/orderWords';

interface OrderProps {
  orderId: string;
}

function State({ orderId }: OrderProps) {
  const { data } = useQuery(submittedOrder(orderId));
  if (!data) return <ThemedText variant="bodySmall">loading…</ThemedText>;
  return <Badge tone={orderStateTone(data.order.state)}>{data.order.state}</Badge>;
}

function Type({ orderId }: OrderProps) {
  const { data } = useQuery(submittedOrder(orderId));
  return <ThemedText variant="bodySmall">{data?.order.fulfillment_type}</ThemedText>;
}

const COLUMNS = [
  { key: 'order', header: 'Order', primary: true, render: (orderId: string) => orderId },
  { key: 'state', header: 'State', render: (orderId: string) => <State orderId={orderId} /> },
  { key: 'type', header: 'Type', render: (orderId: string) => <Type orderId={orderId} /> },
];

/** The orders placed from this screen, newest first, as they go on. */
export const Submissions = ({ of: orderIds }: { of: readonly string[] }) => (
  <Card>
    <Section title="This session's submissions">
      {orderIds.length === 0 ? (
        <ThemedText tone="muted">
          Orders you submit will appear here so you can verify they went through.
        </ThemedText>
      ) : (
        <Table columns={COLUMNS} rows={orderIds} rowKey={(orderId) => orderId} />
      )}
    </Section>
  </Card>
);
