import type { Context } from 'hono';
import type { FinancePage } from '../../operations-app/api/finance/financeRecords';

const PAGE_SIZE = 20;

/** The page of a money list that is asked for. */
export function financePage<Row>(
  c: Context,
  rows: readonly Row[],
  counts?: Record<string, number>,
): FinancePage<Row> {
  const page = Math.max(1, Number(c.req.query('page')) || 1);
  return {
    items: rows.slice((page - 1) * PAGE_SIZE, page * PAGE_SIZE),
    page,
    page_size: PAGE_SIZE,
    total: rows.length,
    counts,
  };
}
