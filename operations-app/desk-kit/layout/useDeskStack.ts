import { PageScrollContext, useFocusPlace, useOwnWidth } from '@vemora/ui';
import { useContext, useEffect, useRef } from 'react';
import type { View } from 'react-native';

/** What the queue shows, as its keyboard's place remembers it. */
const QUEUE = 'queue';

/**
 * A desk with a queue beside the chosen record turns into one pane at a time when it is narrow. The
 * desk's own width counts, since a window also holds the sidebar; before it is measured both show.
 *
 * - The container gets `deskRef` and `onLayout`.
 * - The queue shows while `showQueue`, and has `queueRef`.
 * - The detail pane has `detailRef`, and is hidden while `stacked` with nothing selected.
 * - While `stacked` with a record, `BackToQueue` on top of it clears the selection.
 *
 * Whoever opens a record has its beginning before them and their keyboard in it, and finds the queue where
 * they left it.
 *
 * @param minWidth From this width on the desk has room for both; with `Infinity` one always shows alone.
 */
export function useDeskStack(selectedId: string | null | undefined, minWidth: number) {
  const { width, ref: deskRef, onLayout } = useOwnWidth();
  const detailRef = useRef<View>(null);
  const queueRef = useRef<View>(null);
  const stacked = (width ?? Number.MAX_VALUE) < minWidth;
  const showQueue = !(stacked && selectedId);

  const page = useContext(PageScrollContext);
  const queueOffset = useRef<number>(undefined);
  useEffect(() => {
    if (!page) return;
    if (stacked && selectedId) {
      queueOffset.current ??= page.offset();
      page.show(detailRef, true);
    } else if (queueOffset.current !== undefined) {
      // Its records may be read again first.
      page.scrollTo(queueOffset.current, true);
      queueOffset.current = undefined;
    }
  }, [page, stacked, selectedId]);

  useFocusPlace(queueRef, selectedId ? undefined : QUEUE);
  useFocusPlace(detailRef, selectedId ?? undefined);

  return {
    stacked,
    showQueue,
    deskRef,
    queueRef,
    detailRef,
    onLayout,
  };
}
