import { Button, Section } from '@vemora/ui';
import type { ComponentProps, ReactNode } from 'react';
import { KeepsRoom } from '../../../desk-kit/layout/KeepsRoom';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import type { Read } from '../../../desk-kit/read/useRead';
import type { RecordsWork } from './useCustomerWork';

interface Props<Page, Row> {
  of: RecordsWork & { records: Read<Page> };
  /** The heading while no customer is chosen. */
  title: string;
  /** Above the records. */
  filter?: ReactNode;
  /** The records of an answer. */
  rows: (page: Page) => readonly Row[];
  idOf: (row: Row) => string;
  line: (row: Row) => Pick<ComponentProps<typeof RecordLine>, 'title' | 'mark' | 'lines'>;
  /** What the button says that opens a record for its review. */
  button: string;
  /** The review, below the one record that is open. */
  children: (row: Row) => ReactNode;
}

/** The records of whom the search has found, or of all customers; one at a time is open for its review. */
export function ReviewedRecords<Page, Row>({
  of: { customerId, known, records, queue, pager, busy },
  title,
  filter,
  rows,
  idOf,
  line,
  button,
  children,
}: Props<Page, Row>) {
  const entry = (row: Row) => {
    const id = idOf(row);
    const open = queue.selected === id;
    return (
      <ListEntry>
        <RecordLine
          {...line(row)}
          actions={
            <Button
              variant="secondary"
              size="sm"
              disabled={busy}
              onPress={() => (open ? queue.close() : queue.select(id))}
            >
              {open ? 'Close' : button}
            </Button>
          }
        />
        {open && children(row)}
      </ListEntry>
    );
  };
  return (
    <Section title={customerId ? 'This customer’s records' : title}>
      {filter}
      {known && (
        <KeepsRoom away={records.isFetching}>
          <DeskRead of={records} compact skeletonRows={3}>
            {(page) => (
              <RecordList
                of={rows(page)}
                rowKey={idOf}
                empty={{ icon: 'shield', title: 'No records on this page' }}
                pager={pager}
              >
                {entry}
              </RecordList>
            )}
          </DeskRead>
        </KeepsRoom>
      )}
    </Section>
  );
}
