import { useState } from 'react';
import { useRouteParams } from '../../../desk-kit/navigation';
import { useQueue } from '../../../desk-kit/read/useQueue';
import { useSearchText } from '../../../desk-kit/read/useSearchText';
import { useReopened } from '../../../desk-kit/useReopened';
import { followLink, openingPlace } from './deskPlace';
import type { OrderFilters } from './orderViews';

const TYPING_PAUSE_MS = 400;

/** Where the worker is on the desk, by their own choices and by the links that led here. */
export function useDeskPlace() {
  const link = useRouteParams('OrderDesk');
  const [start] = useState(() => openingPlace(link));
  const { filters, page, filter, goTo } = useQueue(start.filters);
  const [selected, select] = useState(start.selected);
  const search = useSearchText((term) => filter({ term }), { pauseMs: TYPING_PAUSE_MS });

  useReopened('OrderDesk', (next) => {
    const place = followLink({ filters, page, selected }, next);
    filter(place.filters);
    goTo(place.page);
    select(place.selected);
  });

  const close = () => select(undefined);
  return {
    filters,
    page,
    goTo,
    selected,
    select,
    close,
    // Who looks for other orders is done with the open one.
    filter: (changes: Partial<OrderFilters>) => {
      close();
      filter(changes);
    },
    search: {
      text: search.text,
      change: (text: string) => {
        close();
        search.change(text);
      },
    },
  };
}

export type OrderDeskPlace = ReturnType<typeof useDeskPlace>;
