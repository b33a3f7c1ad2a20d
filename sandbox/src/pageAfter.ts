/** A page of a list that is only read forwards: `after` is the last id of the page before. */
export function pageAfter<Row extends { id: string }>(
  rows: readonly Row[],
  after: string | undefined,
  size: number,
) {
  const start = after ? rows.findIndex(({ id }) => id === after) + 1 : 0;
  const page = rows.slice(start, start + size);
  return { page, next: rows.length > start + size ? page.at(-1)?.id : undefined };
}
