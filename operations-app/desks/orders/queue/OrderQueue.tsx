import {
  ChoiceButtons,
  LoadingSkeleton,
  Row,
  SearchField,
  Select,
  Stack,
  Tabs,
  ThemedText,
} from '@vemora/ui';
import { StyleSheet, View } from 'react-native';
import type { AppStackParams } from '../../../desk-kit/appStackParams';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { rowsRead, withCounts } from '../../../desk-kit/read/tabCounts';
import type { Queue } from '../../../desk-kit/read/useQueue';
import { useRead } from '../../../desk-kit/read/useRead';
import { orderDesk } from '../queries';
import { OrderRow } from './OrderRow';
import { ORDER_VIEWS, orderFilters, orderTabs, SORT_OPTIONS, VIEW_OPTIONS } from './orderViews';

const SEARCH_LABEL = 'Search order number, business, customer, merchant or delivery partner';

interface Props {
  queue: Queue<NonNullable<AppStackParams['OrderDesk']>>;
}

/** The orders of one view, tab and search, page by page. */
export function OrderQueue({ queue }: Props) {
  const { filter, search } = queue;
  const filters = orderFilters(queue.params);
  const read = useRead(orderDesk(filters, queue.page));
  const counts = read.isError ? undefined : read.data?.tabs;
  const { note } = ORDER_VIEWS[filters.view];
  return (
    <Stack gap={2}>
      <ChoiceButtons
        label="View"
        oneLine
        options={VIEW_OPTIONS}
        value={filters.view}
        onValueChange={(view) => filter({ view, tab: undefined, sort: undefined })}
      />
      {note && (
        <ThemedText variant="bodySmall" tone="muted">
          {note}
        </ThemedText>
      )}
      <Tabs
        accessibilityLabel="Order status"
        tabs={withCounts(orderTabs(filters.view), counts)}
        active={filters.tab}
        onChange={(tab) => filter({ tab })}
      />
      <Stack gap={1}>
        {/* Too long to be read inside the field. */}
        <ThemedText variant="caption">{SEARCH_LABEL}</ThemedText>
        <Row gap={2}>
          <SearchField
            label={SEARCH_LABEL}
            placeholder=""
            value={search.text}
            onChangeText={search.change}
            onSubmit={search.submit}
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
      </Stack>
      <DeskRead
        of={rowsRead(read)}
        compact
        errorTitle="Could not load the order queue."
        skeleton={<LoadingSkeleton rows={6} label="Loading orders" />}
      >
        {({ rows, total, page_size }) => (
          <RecordList
            of={rows}
            rowKey="order_id"
            pager={{ of: queue, total, pageSize: page_size, counted: 'orders', stepsBack: true }}
            empty={{ icon: 'check-circle', title: 'No orders here in your cities.' }}
          >
            {(order) => (
              <OrderRow
                order={order}
                readAt={read.dataUpdatedAt}
                link={queue.row(order.order_id)}
              />
            )}
          </RecordList>
        )}
      </DeskRead>
    </Stack>
  );
}

const styles = StyleSheet.create({
  search: { minWidth: 0 },
  sort: { width: 150 },
});
