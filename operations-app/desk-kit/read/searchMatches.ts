import { searchedFor } from '../typedValues';

/** Whether a search text, in any case and with blanks around it, stands in one of the fields. */
export function matchesResolutionSearch(
  search: string,
  ...fields: (string | null | undefined)[]
): boolean {
  const wanted = searchedFor(search).toLowerCase();
  return !wanted || fields.some((field) => field?.toLowerCase().includes(wanted));
}

/** The records that match a search text and, when one is given, a selected id. */
export function matchingRecords<Row>(
  records: readonly Row[],
  search: string,
  idOf: (record: Row) => string,
  selectedId: string | undefined,
  textOf: (record: Row) => string,
): Row[] {
  const wanted = searchedFor(search).toLowerCase();
  return records.filter(
    (record) =>
      (!selectedId || idOf(record) === selectedId) && textOf(record).toLowerCase().includes(wanted),
  );
}
