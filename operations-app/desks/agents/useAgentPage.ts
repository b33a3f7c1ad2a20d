import { useState } from 'react';

interface At {
  /** Where the page begins; blank for the first one. */
  after: string;
  search: string;
  openId?: string;
}

/** Where a worker is in a list of which each page knows only the way to the next. */
export function useAgentPage() {
  const [at, setAt] = useState<At>({ after: '', search: '' });
  const change = (changes: Partial<At>) => setAt((now) => ({ ...now, ...changes }));
  return {
    ...at,
    /** Closes the open record and empties the search, as every new filter must too. */
    goTo: (after = '') => setAt({ after, search: '' }),
    find: (search: string) => change({ search }),
    open: (openId: string) => change({ openId }),
    close: () => change({ openId: undefined }),
  };
}

export type AgentPage = ReturnType<typeof useAgentPage>;
