import { Button, EmptyState, ListGroup, type QueryStateProps, Section } from '@vemora/ui';
import type { ReactNode } from 'react';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { Pager } from '../../../desk-kit/read/Pager';
import { CUSTOMER_PAGE_SIZE } from '../customerRules';
import type { RecordsWork } from './useCustomerWork';

interface Props<Page> {
  of: RecordsWork & {
    customerId?: string;
    known: boolean;
    records: QueryStateProps<Page>['query'];
  };
  /** The heading while no customer is chosen. */
  title: string;
  /** Above the records. */
  filter?: ReactNode;
  /** The entry of each record of the page. */
  children: (page: Page) => ReactNode[];
}

export function RecordList<Page>({
  of: { customerId, known, records, queue, busy },
  title,
  filter,
  children,
}: Props<Page>) {
  return (
    <Section title={customerId ? 'This customer’s records' : title}>
      {filter}
      {known && (
        <DeskRead of={records} compact skeletonRows={3} afterFailure="goes" whileReading="goes">
          {(page) => {
            const entries = children(page);
            return (
              <>
                {entries.length ? (
                  <ListGroup>{entries}</ListGroup>
                ) : (
                  <EmptyState compact icon="shield" title="No records on this page" />
                )}
                <Pager
                  of={queue}
                  pageSize={CUSTOMER_PAGE_SIZE}
                  rows={entries.length}
                  disabled={busy}
                />
              </>
            );
          }}
        </DeskRead>
      )}
    </Section>
  );
}

interface ReviewButtonProps {
  of: RecordsWork;
  recordId: string;
  children: string;
}

/** Opens the review of one record and closes any other. */
export function ReviewButton({ of: { queue, busy }, recordId, children }: ReviewButtonProps) {
  const open = queue.selected === recordId;
  return (
    <Button
      variant="secondary"
      size="sm"
      disabled={busy}
      onPress={() => (open ? queue.close() : queue.select(recordId))}
    >
      {open ? 'Close' : children}
    </Button>
  );
}
