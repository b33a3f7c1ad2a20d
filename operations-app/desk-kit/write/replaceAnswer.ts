import type { DataTag, QueryClient, QueryKey } from '@tanstack/react-query';

/**
 * Puts a record as a write has answered it in place of its last reading. A reading that is under way gives
 * way: it may have begun before the write, and would bring the older record back.
 */
export async function replaceAnswer<Data>(
  queries: QueryClient,
  { queryKey }: { queryKey: DataTag<QueryKey, Data, Error> },
  answer: NoInfer<Data>,
): Promise<void> {
  await queries.cancelQueries({ queryKey, exact: true });
  queries.setQueryData<unknown>(queryKey, answer);
}
