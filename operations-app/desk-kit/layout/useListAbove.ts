import { PageScrollContext } from '@vemora/ui';
import { useContext, useLayoutEffect, useRef } from 'react';

/**
 * For a list that stays in sight above its open record: once that is closed, the list is where it was opened.
 * Whoever has gone up meanwhile, or never opened it from the list, stays where they are.
 * @param opened The id of the open record.
 */
export function useListAbove(opened: string | undefined): void {
  const page = useContext(PageScrollContext);
  const last = useRef(opened);
  const place = useRef<number>(undefined);
  // Before the record comes into sight, and before a page that became shorter moves by itself.
  useLayoutEffect(() => {
    if (!page || opened === last.current) return;
    last.current = opened;
    if (opened) {
      place.current = page.offset();
    } else if (place.current !== undefined) {
      page.scrollTo(Math.min(place.current, page.offset()));
      place.current = undefined;
    }
  }, [page, opened]);
}
