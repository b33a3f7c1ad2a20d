import { LoadingSkeleton, Row, SearchField, Select, Stack, Tabs, ThemedText } from '@vemora/ui';
import type { AppStackParams } from '../../../desk-kit/appStackParams';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { currentAnswer } from '../../../desk-kit/read/currentAnswer';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { rowsRead, withCounts } from '../../../desk-kit/read/tabCounts';
import type { Queue } from '../../../desk-kit/read/useQueue';
import { useRead } from '../../../desk-kit/read/useRead';
import { complaintDesk } from '../queries';
import { ComplaintRow } from './ComplaintRow';
import { complaintFilters, DISPUTE_TABS, EVIDENCE_OPTIONS, REFUND_OPTIONS } from './complaintViews';

interface Props {
  queue: Queue<NonNullable<AppStackParams['Disputes']>>;
}

/** The complaints of one tab, search and choice of filters, page by page. */
export function ComplaintQueue({ queue }: Props) {
  const { filter, search, page } = queue;
  const filters = complaintFilters(queue.params);
  const read = useRead(complaintDesk(filters, page));
  const find = (text: string) => {
    // Also where too little is typed to search for.
    if (page > 1) queue.goTo(1);
    search.change(text);
  };
  return (
    <Stack gap={3}>
      <Tabs
        accessibilityLabel="Complaint status"
        tabs={withCounts(DISPUTE_TABS, currentAnswer(read)?.counts)}
        active={filters.tab}
        onChange={(tab) => filter({ tab })}
      />
      <SearchField
        label="Search order, customer or merchant"
        value={search.text}
        onChangeText={find}
        onSubmit={search.submit}
      />
      <Row gap={2}>
        <Select
          label="Refund"
          options={REFUND_OPTIONS}
          value={filters.refund}
          onValueChange={(refund) => filter({ refund })}
        />
        <Select
          label="Evidence"
          options={EVIDENCE_OPTIONS}
          value={filters.evidence}
          onValueChange={(evidence) => filter({ evidence })}
        />
      </Row>
      <ThemedText variant="caption" tone="muted">
        Oldest first — the longest-waiting case is at the top.
      </ThemedText>
      <DeskRead
        of={rowsRead(read)}
        offline="Connect to check live complaints."
        compact
        errorTitle="Couldn't load disputes"
        skeleton={<LoadingSkeleton rows={6} label="Loading disputes" />}
      >
        {({ rows, total, page_size }) => (
          <>
            <RecordList
              of={rows}
              rowKey="order_id"
              pager={{
                of: queue,
                total,
                pageSize: page_size,
                stepsBack: true,
                hides: 'on a single page',
              }}
              empty={{ icon: 'scale', title: 'No disputed orders right now.' }}
            >
              {(row) => (
                <ComplaintRow
                  row={row}
                  readAt={read.dataUpdatedAt}
                  link={queue.row(row.order_id)}
                />
              )}
            </RecordList>
          </>
        )}
      </DeskRead>
    </Stack>
  );
}
