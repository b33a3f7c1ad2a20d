import {
  Badge,
  focusRing,
  formatDateTime,
  type Interaction,
  LoadingSkeleton,
  linkProps,
  ORDER_STATUS_LABEL,
  Screen,
  Select,
  Stack,
  Table,
  type TableColumn,
  ThemedText,
  TOKENS,
  useTheme,
} from '@vemora/ui';
import { Pressable, StyleSheet, View } from 'react-native';
import type { OrdersInState } from '../../api/orders/orders';
import { useAppNavigation } from '../../desk-kit/navigation';
import { usePlace } from '../../desk-kit/place/usePlace';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { Pager } from '../../desk-kit/read/Pager';
import { useQueue } from '../../desk-kit/read/useQueue';
import { useRead } from '../../desk-kit/read/useRead';
import { joined, sentenceCodeFirstKept } from '../../desk-kit/words';
import { ordersInState } from './queries';
import { orderStateTone, visibleOrderReference } from './shared/orderWords';

type Order = OrdersInState['rows'][number];

const STATES = Object.keys(ORDER_STATUS_LABEL.staff).map((state) => ({
  value: state,
  label: sentenceCodeFirstKept(state),
}));

const COLUMNS: TableColumn<Order>[] = [
  { key: 'order', header: 'Order', primary: true, render: (order) => <OrderLink to={order} /> },
  {
    key: 'state',
    header: 'State',
    render: ({ state, rollup_state }) => {
      const shown = rollup_state ?? state;
      return <Badge tone={orderStateTone(shown)}>{sentenceCodeFirstKept(shown)}</Badge>;
    },
  },
  {
    key: 'type',
    header: 'Type',
    render: ({ fulfillment_type }) => sentenceCodeFirstKept(fulfillment_type),
  },
  {
    key: 'created',
    header: 'Created',
    render: ({ created_at }) => formatDateTime(created_at),
    sortValue: ({ created_at }) => created_at,
  },
];

/** The plain register: all orders that stand in one state. */
export function Orders() {
  const queue = useQueue(usePlace('Orders'));
  const state = STATES.find(({ value }) => value === queue.params.state)?.value ?? 'NEW';
  const read = useRead(ordersInState(state, queue.page));
  return (
    <Screen
      title="Orders"
      subtitle="Orders in one state. For search, exceptions and actions use the Order Desk."
      actions={
        <View style={styles.state}>
          <Select
            label="State"
            options={STATES}
            value={state}
            onValueChange={(chosen) => queue.filter({ state: chosen })}
          />
        </View>
      }
    >
      <DeskRead
        of={read}
        errorTitle="Couldn't load orders"
        skeleton={<LoadingSkeleton rows={6} label="Loading orders" />}
      >
        {({ rows, total, page_size, total_is_lower_bound, sort }) => (
          <Stack gap={3}>
            <Table
              columns={COLUMNS}
              rows={rows}
              rowKey={({ order_id }) => order_id}
              emptyMessage={`No orders in state ${sentenceCodeFirstKept(state)}.`}
            />
            {total > 0 && (
              <Pager
                of={queue}
                total={total}
                pageSize={page_size}
                atLeast={total_is_lower_bound}
                stepsBack
                counted={joined('orders', sort)}
                disabled={read.isFetching}
              />
            )}
          </Stack>
        )}
      </DeskRead>
    </Screen>
  );
}

function OrderLink({ to: order }: { to: Order }) {
  const { text } = useTheme();
  const { linkOnTop } = useAppNavigation();
  return (
    <Pressable
      {...linkProps(linkOnTop('OrderDetail', { orderId: order.order_id }))}
      role="link"
      hitSlop={12}
      style={({ focused }: Interaction) => [styles.link, focused && focusRing(text)]}
    >
      <ThemedText variant="bodySmall" tone="accent" style={styles.reference}>
        {visibleOrderReference(order)}
      </ThemedText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  state: { width: 240 },
  link: { alignSelf: 'flex-start', borderRadius: TOKENS.radius.sm },
  reference: { fontFamily: TOKENS.monoFamily, textDecorationLine: 'underline' },
});
