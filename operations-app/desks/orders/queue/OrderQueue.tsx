import { useQuery } from '@tanstack/react-query';
import {
  Button,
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
import { Pager, pageCount } from '../../../desk-kit/read/Pager';
import { orderDesk } from '../queries';
import { OrderRow } from './OrderRow';
import { ORDER_VIEWS, type OrderSort, type OrderViewKey, orderTabs } from './orderViews';
import type { OrderDeskPlace } from './useDeskPlace';

const SORTS: { value: OrderSort; label: string }[] = [
  { value: 'newest', label: 'Newest first' },
  { value: 'oldest', label: 'Oldest first' },
];
const VIEW_KEYS = Object.keys(ORDER_VIEWS) as OrderViewKey[];

/** The orders of one view, tab and search, page by page. */
export function OrderQueue({ at }: { at: OrderDeskPlace }) {
  const { filters, page, filter, search } = at;
  const read = useQuery(orderDesk(filters, page));
  const counts = read.isError ? undefined : read.data?.tabs;
  // Of the last tab's answer only the counts still hold, not the rows.
  const rowsRead = read.isPlaceholderData ? { ...read, data: undefined, isLoading: true } : read;
  const { note } = ORDER_VIEWS[filters.view];
  return (
    <Stack gap={3}>
      <Row gap={1} align="stretch">
        {VIEW_KEYS.map((view) => (
          <Button
            key={view}
            size="sm"
            style={styles.view}
            variant={view === filters.view ? 'primary' : 'secondary'}
            onPress={() => filter({ view, ...ORDER_VIEWS[view].start })}
          >
            {ORDER_VIEWS[view].label}
          </Button>
        ))}
      </Row>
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
      <Row gap={2} align="flex-end">
        <SearchField
          label="Search order number, business, customer, merchant or delivery partner"
          value={search.text}
          onChangeText={search.change}
          style={styles.search}
        />
        <View style={styles.sort}>
          <Select
            label="Sort"
            options={SORTS}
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
            <Pager
              of={{
                page,
                goTo: (next) => {
                  // The pager also leaves a page that is no more, which nobody asked for.
                  if (page <= pageCount(total, page_size)) at.close();
                  at.goTo(next);
                },
              }}
              total={total}
              pageSize={page_size}
              counted="orders"
            />
          </>
        )}
      </DeskRead>
    </Stack>
  );
}

const styles = StyleSheet.create({
  // Narrow, so that the four fit beside each other on a phone too.
  view: { flexGrow: 1, flexShrink: 1, alignSelf: 'stretch', paddingHorizontal: 6 },
  search: { minWidth: 0 },
  sort: { width: 150 },
});
