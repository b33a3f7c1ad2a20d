import type { Query, QueryClient } from '@tanstack/react-query';

/** A read that never had an answer forgets its failure while it tries again; the notice stays until that has ended. */
const failing = new WeakSet<Query>();

/** What the service refuses is the screen's own matter; anything else left the screen incomplete. */
function isFailing(query: Query): boolean {
  const { status, error } = query.state;
  const refusal: { status?: unknown } = Object(error);
  const hasFailed =
    status === 'error' && (typeof refusal.status !== 'number' || refusal.status >= 500);
  const fails = query.isActive() && (status === 'pending' ? failing.has(query) : hasFailed);
  if (fails) failing.add(query);
  else failing.delete(query);
  return fails;
}

export interface FailingReads {
  count(): number;
  subscribe(listener: () => void): () => void;
  /** Reads them again; completes when each has an answer or has failed once more. */
  reload(): Promise<void>;
}

/** The reads that a screen shows now and that could not be loaded. */
export const failingReads = (client: QueryClient): FailingReads => ({
  count: () => client.getQueryCache().getAll().filter(isFailing).length,
  subscribe(listener) {
    let listening = true;
    const stop = client.getQueryCache().subscribe(() => {
      // The cache also speaks while a screen is being drawn; nobody may redraw at that moment.
      queueMicrotask(() => {
        if (listening) listener();
      });
    });
    return () => {
      listening = false;
      stop();
    };
  },
  reload: () => client.refetchQueries({ predicate: isFailing }),
});
