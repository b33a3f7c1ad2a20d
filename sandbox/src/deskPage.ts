/** One page of a desk's list, counted from 1, as most desks are answered. */
export function deskPage<Row>(rows: readonly Row[], page: string | number, page_size: number) {
  const start = (Number(page) - 1) * page_size;
  return { rows: rows.slice(start, start + page_size), total: rows.length, page_size };
}
