import { useState } from 'react';

export interface Paging {
  /** Counted from 1. */
  page: number;
  goTo: (page: number) => void;
}

export interface Queue<Filters> extends Paging {
  filters: Filters;
  /** Changes some of the filters, which always leads to the first page. */
  filter: (changes: Partial<Filters>) => void;
}

/** The filters and the page of a queue that the service cuts into pages. Both belong in its key. */
export function useQueue<Filters extends object>(start: Filters): Queue<Filters> {
  const [{ filters, page }, set] = useState({ filters: start, page: 1 });
  return {
    filters,
    page,
    filter: (changes) =>
      set((current) => ({ filters: { ...current.filters, ...changes }, page: 1 })),
    goTo: (next) => set((current) => ({ ...current, page: next })),
  };
}
