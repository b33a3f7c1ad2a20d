import { ListGroup } from '@vemora/ui';
import type { ReactNode } from 'react';
import type { FinancePage } from '../../../api/finance/financeRecords';
import { Pager } from '../../../desk-kit/read/Pager';
import type { Paging } from '../../../desk-kit/read/useQueue';
import { NothingHere } from './NothingHere';

interface Props<Row> {
  of: FinancePage<Row>;
  paging: Paging;
  /** Draws a record, with its key. */
  children: (row: Row) => ReactNode;
}

/** The records of a money list with the way to its other pages, inside its `Status`. */
export const PagedList = <Row,>({ of, paging, children }: Props<Row>) => {
  const { items, total, page_size } = of;
  // Records may have left the list since its pages were counted: then there is a way back.
  const hasPages = items.length > 0 || total > 0 || paging.page > 1;
  return (
    <>
      {items.length > 0 ? <ListGroup>{items.map(children)}</ListGroup> : <NothingHere />}
      {hasPages && (
        <Pager of={paging} total={total} pageSize={page_size} counted="total" stepsBack />
      )}
    </>
  );
};
