import type { Query, QueryClient, QueryKey, UseQueryOptions } from '@tanstack/react-query';
import { withoutCopies } from '../../core/client';

/** What `queryOptions` gives; for a read that is on the screen its key is enough. */
interface ReadToRepeat {
  queryKey: QueryKey;
}

/** Reads without the device's copies, on each of its tries. */
async function readFresh(query: Query, cancelRefetch: boolean): Promise<void> {
  const asks = ({ options }: Pick<Query, 'options'>) => typeof options.queryFn === 'function';
  // Those of the screen that shows it: the read's own may be from another look that still runs.
  const { options } = [...query.observers, query].find(asks) ?? query;
  const { queryFn } = options;
  const fresh = typeof queryFn === 'function' && {
    ...options,
    queryFn: (context: Parameters<typeof queryFn>[0]) => withoutCopies(() => queryFn(context)),
  };
  try {
    await query.fetch(fresh || undefined, { cancelRefetch });
  } finally {
    query.setOptions(options);
  }
}

/**
 * Asks the service for reads once more, also where one is under way: it may have begun before a colleague's
 * change. Ends when all have their answers, failed, or wait for the connection.
 * @param isAnew False where one that is under way will do.
 * @returns Whether all were answered. Each counts as it stood when it ended: one that had to wait may be on its way
 * again by the time the others are there, and still have its old answer.
 */
export async function readAgain(
  queries: QueryClient,
  reads: readonly ReadToRepeat[],
  isAnew = true,
): Promise<boolean> {
  const cache = queries.getQueryCache();
  const answered = await Promise.all(
    reads.map((read) => {
      const query = cache.build(queries, queries.defaultQueryOptions(read as UseQueryOptions));
      return new Promise<boolean>((end) => {
        const leave = cache.subscribe(({ query: changed }) => {
          if (changed === query && query.state.fetchStatus === 'paused') finish();
        });
        const finish = (): unknown => {
          const { status, fetchStatus } = query.state;
          // A later look ends the one under way, and tells what this one would have.
          if (fetchStatus === 'fetching') return readFresh(query, false).then(finish, finish);
          leave();
          return end(status === 'success' && fetchStatus === 'idle');
        };
        readFresh(query, isAnew).then(finish, finish);
      });
    }),
  );
  return answered.every(Boolean);
}
