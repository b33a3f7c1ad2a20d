export type SortValue = string | number | null | undefined;

export interface Sort {
  column: string;
  descending: boolean;
}

interface SortableColumn<Row> {
  key: string;
  sortValue?: (row: Row) => SortValue;
}

/** The sort after a tap on a column's header. */
export const nextSort = (current: Sort | undefined, column: string): Sort => ({
  column,
  descending: current?.column === column && !current.descending,
});

const isMissing = (value: SortValue): value is null | undefined =>
  value === null || value === undefined || Number.isNaN(value);

/** Texts by character code, so that ISO dates sort by time. Missing values come last either way. */
function compare(first: SortValue, second: SortValue, descending: boolean): number {
  if (isMissing(first) || isMissing(second)) return +isMissing(first) - +isMissing(second);
  const order = first < second ? -1 : first > second ? 1 : 0;
  return descending ? -order : order;
}

/** A sorted copy; rows that compare equal keep their order. */
export function sortRows<Row>(
  rows: readonly Row[],
  columns: readonly SortableColumn<Row>[],
  sort: Sort | undefined,
): readonly Row[] {
  const sortValue = columns.find((column) => column.key === sort?.column)?.sortValue;
  if (!sort || !sortValue) return rows;
  return rows
    .map((row) => ({ row, value: sortValue(row) }))
    .sort((first, second) => compare(first.value, second.value, sort.descending))
    .map(({ row }) => row);
}
