import type { Query, QueryClient } from '@tanstack/react-query';

/** What the service refuses is the screen's own matter; anything else left the screen incomplete. */
function isFailing(query: Query): boolean {
  if (query.state.status !== 'error' || !query.isActive()) return false;
  const error: { status?: unknown } = Object(query.state.error);
  return typeof error.status !== 'number' || error.status >= 500;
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
