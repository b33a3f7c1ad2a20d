// For a queue whose answer also counts the records of its other tabs. Its read keeps the last answer as
// `placeholderData`, so that the tabs don't change their width under the pointer.

/** The tabs with the number of records on each; without, as long as the numbers aren't known. */
export const withCounts = <Key extends string>(
  tabs: readonly { key: Key; label: string }[],
  counts: Readonly<Record<string, number>> | undefined,
): { key: Key; label: string }[] =>
  tabs.map(({ key, label }) => ({
    key,
    label: counts ? `${label} (${counts[key] ?? 0})` : label,
  }));

/** The read for the rows: of the last tab's answer only the counts still hold. */
export const rowsRead = <Read extends { data?: unknown; isPlaceholderData: boolean }>(
  read: Read,
) => (read.isPlaceholderData ? { ...read, data: undefined, isLoading: true } : read);
