import { useState } from 'react';

/** The most records that one decision can take. */
export const MOST_SELECTED = 50;

/** The records that a worker has ticked, in that order. */
export function useSelection() {
  const [ids, setIds] = useState<readonly string[]>([]);
  return {
    ids,
    has: (id: string) => ids.includes(id),
    toggle: (id: string) =>
      setIds((current) =>
        current.includes(id)
          ? current.filter((one) => one !== id)
          : [...current, id].slice(0, MOST_SELECTED),
      ),
    clear: () => setIds([]),
  };
}

export type Selection = ReturnType<typeof useSelection>;
