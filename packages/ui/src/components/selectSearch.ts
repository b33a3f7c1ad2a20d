/** The options whose label contains the search text, in any case; all of them for a blank one. */
export function matchingOptions<Option extends { label: string }>(
  options: readonly Option[],
  search: string,
): readonly Option[] {
  const query = search.trim().toLowerCase();
  if (!query) return options;
  return options.filter((option) => option.label.toLowerCase().includes(query));
}
