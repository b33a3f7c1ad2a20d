import { useQuery } from '@tanstack/react-query';
import {
  ChoiceButtons,
  EmptyState,
  ListGroup,
  LoadingSkeleton,
  Row,
  SearchField,
  Select,
  Stack,
  Tabs,
  ThemedText,
} from '@vemora/ui';
import { StyleSheet, View } from 'react-native';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { Pager } from '../../../desk-kit/read/Pager';
import { orderDesk } from '../queries';
import { OrderRow } from './OrderRow';
import { ORDER_VIEWS, orderTabs, SORT_OPTIONS, VIEW_OPTIONS } from './orderViews';
import type { OrderDeskPlace } from './useDeskPlace';

/** The orders of one view, tab and search, page by page. */
export function OrderQueue({ at }: { at: OrderDeskPlace }) {
  const { filters, filter, search } = at;
  const read = useQuery(orderDesk(filters, at.page));
  const counts = read.isError ? undefined : read.data?.tabs;
  // Of the last tab's answer only the counts still hold, not the rows.
  const rowsRead = read.isPlaceholderData ? { ...read, data: undefined, isLoading: true } : read;
  const { note } = ORDER_VIEWS[filters.view];
  return (
    <Stack gap={3}>
      <ChoiceButtons
        label="View"
        oneLine
        options={VIEW_OPTIONS}
        value={filters.view}
        onValueChange={(view) => filter({ view, ...ORDER_VIEWS[view].start })}
      />
      {note && (
        <ThemedText variant="bodySmall" tone="muted">
          {note}
        </ThemedText>
      )}
      <Tabs
        accessibilityLabel="Order status"
        tabs={orderTabs(filters.view).map(({ key, label }) => ({
          key,
          label: counts ? `${label} (${counts[key] ?? 0})` : label,
        }))}
        active={filters.tab}
        onChange={(tab) => filter({ tab })}
      />
      <Row gap={2}>
        <SearchField
          label="Search order number, business, customer, merchant or delivery partner"
          value={search.text}
          onChangeText={search.change}
          style={styles.search}
        />
        <View style={styles.sort}>
          <Select
            label="Sort"
            hideLabel
            options={SORT_OPTIONS}
            value={filters.sort}
            onValueChange={(sort) => filter({ sort })}
          />
        </View>
      </Row>
      <DeskRead
        of={rowsRead}
        afterFailure="goes"
        compact
        errorTitle="Could not load the order queue."
        skeleton={<LoadingSkeleton rows={6} label="Loading orders" />}
      >
        {({ rows, total, page_size }) => (
          <>
            {rows.length === 0 ? (
              <EmptyState compact icon="check-circle" title="No orders here in your cities." />
            ) : (
              <ListGroup>
                {rows.map((order) => (
                  <OrderRow
                    key={order.order_id}
                    order={order}
                    readAt={read.dataUpdatedAt}
                    selected={order.order_id === at.selected}
                    onPress={() => at.select(order.order_id)}
                  />
                ))}
              </ListGroup>
            )}
            <Pager of={at} total={total} pageSize={page_size} counted="orders" onTurn={at.close} />
          </>
        )}
      </DeskRead>
    </Stack>
  );
}

const styles = StyleSheet.create({
  search: { minWidth: 0 },
  sort: { width: 150 },
});
