/** Whether what is searched for stands in one of the texts, in capitals or not. */
export function mentions(search: string, ...texts: (string | null | undefined)[]): boolean {
  const wanted = search.trim().toLowerCase();
  return texts.some((text) => text?.toLowerCase().includes(wanted));
}
