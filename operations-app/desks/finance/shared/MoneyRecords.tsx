import type { ComponentProps } from 'react';
import type { FinancePage } from '../../../api/finance/financeRecords';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import type { Paging } from '../../../desk-kit/read/useQueue';

interface Props<Row> extends Pick<ComponentProps<typeof RecordList<Row>>, 'rowKey' | 'children'> {
  of: FinancePage<Row>;
  /** From `useQueue`. */
  queue: Paging;
}

/** One page of a finance list, each record mostly a `MoneyRecord`, with the way to the other pages. */
export const MoneyRecords = <Row,>({ of: page, queue, ...rows }: Props<Row>) => (
  <RecordList
    {...rows}
    of={page.items}
    empty={{ icon: 'receipt', title: 'Nothing here.' }}
    pager={{
      of: queue,
      total: page.total,
      pageSize: page.page_size,
      counted: 'total',
      stepsBack: true,
      hides: 'without records',
    }}
  />
);
