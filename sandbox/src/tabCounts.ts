/** How many rows each tab of a desk has. */
export const tabCounts = <Row>(
  tabs: Readonly<Record<string, (row: Row) => boolean>>,
  rows: readonly Row[],
): Record<string, number> =>
  Object.fromEntries(
    Object.entries(tabs).map(([tab, belongs]) => [tab, rows.filter(belongs).length]),
  );
