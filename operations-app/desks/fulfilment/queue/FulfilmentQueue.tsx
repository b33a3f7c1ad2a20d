import { useQueries } from '@tanstack/react-query';
import {
  formatDateTime,
  InlineAlert,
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
import { currentAnswer } from '../../../desk-kit/read/currentAnswer';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { rowsRead, withCounts } from '../../../desk-kit/read/tabCounts';
import type { Queue } from '../../../desk-kit/read/useQueue';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined } from '../../../desk-kit/words';
import { availability, capacity, fulfilmentDesk, workerHealth } from '../queries';
import { FulfilmentRow } from './FulfilmentRow';
import { FULFILMENT_SECTIONS, fulfilmentFilters, STAGE_OPTIONS } from './fulfilmentFilters';

interface Props {
  queue: Queue<NonNullable<AppStackParams['FulfilmentDesk']>>;
}

/** The orders of one section, stage and search. */
export function FulfilmentQueue({ queue }: Props) {
  const { filter, search } = queue;
  const { section, stage, q } = fulfilmentFilters(queue.params);
  const read = useRead(fulfilmentDesk({ section, stage, q }));
  const page = currentAnswer(read);
  const counts = page?.candidate_truncated ? undefined : page?.counts;
  const above = useQueries({ queries: [availability, workerHealth, capacity] });
  // Its place depends on what there is above it, unless the orders are there first.
  const findsItsPlace = read.isLoading && above.some(({ isLoading }) => isLoading);
  return (
    <Stack gap={3} style={findsItsPlace && styles.hidden}>
      <Tabs
        accessibilityLabel="Orders"
        tabs={withCounts(FULFILMENT_SECTIONS, counts)}
        active={section}
        onChange={(next) => filter({ section: next })}
      />
      <Row gap={2}>
        <SearchField
          label="Search order number or customer"
          value={search.text}
          onChangeText={search.change}
          onSubmit={search.submit}
          style={styles.search}
        />
        <View style={styles.stage}>
          <Select
            label="Stage"
            hideLabel
            options={STAGE_OPTIONS}
            value={stage}
            onValueChange={(next) => filter({ stage: next || undefined })}
          />
        </View>
      </Row>
      <DeskRead
        of={rowsRead(read)}
        offline="Connect to check live orders."
        compact
        errorTitle="Couldn't load the queue"
        skeleton={<LoadingSkeleton rows={6} label="Loading the queue" />}
      >
        {({ rows, truncated, generated_at, counts_filtered_by_search }) => (
          <>
            {truncated && (
              <InlineAlert>
                This list is incomplete. Search for the order number or customer to find more
                orders. Unsearched lists cover the last 30 days.
              </InlineAlert>
            )}
            <RecordList
              of={rows}
              rowKey="order_id"
              empty={
                truncated
                  ? undefined
                  : {
                      icon: 'check-circle',
                      title: 'Nothing here',
                      description: 'No order in your cities matches this view right now.',
                    }
              }
            >
              {(order) => (
                <FulfilmentRow
                  order={order}
                  now={read.dataUpdatedAt}
                  link={queue.row(order.order_id)}
                />
              )}
            </RecordList>
            <ThemedText variant="caption" tone="muted">
              {joined(
                `Updated ${formatDateTime(generated_at)}`,
                'refreshes every 20 seconds',
                counts_filtered_by_search && 'counts for this search',
              )}
            </ThemedText>
          </>
        )}
      </DeskRead>
    </Stack>
  );
}

const styles = StyleSheet.create({
  hidden: { display: 'none' },
  search: { minWidth: 0 },
  stage: { width: 150 },
});
