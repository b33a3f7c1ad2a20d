import { useEffect, useState } from 'react';
import { usePlace } from '../../desk-kit/place/usePlace';

interface At {
  /** Where the page begins; blank for the first one. */
  after: string;
  search: string;
  openId?: string;
}

/** Where a worker is in a list of which each page knows only the way to the next. */
export function useAgentPage() {
  const { params, change: changePlace, open: openPlace } = usePlace('Agents');
  const [at, setAt] = useState<At>({ after: '', search: '' });
  const change = (changes: Partial<At>) => setAt((now) => ({ ...now, ...changes }));
  // Going back closes the record, but one of an earlier showing of the screen never opens again.
  const isPast = params.record !== undefined && params.record !== at.openId;
  useEffect(() => {
    if (isPast) changePlace({ record: undefined });
  });
  return {
    ...at,
    openId: params.record === at.openId ? at.openId : undefined,
    /** Closes the open record and empties the search, as every new filter must too. */
    goTo: (after = '') => setAt({ after, search: '' }),
    find: (search: string) => change({ search }),
    open: (openId: string) => {
      change({ openId });
      openPlace({ record: openId });
    },
    close: () => change({ openId: undefined }),
  };
}

export type AgentPage = ReturnType<typeof useAgentPage>;
