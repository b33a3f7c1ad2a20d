import { useRef, useState } from 'react';
import type { LayoutChangeEvent, View } from 'react-native';

/**
 * A desk with a queue beside the chosen record turns into one pane at a time when it is narrow. The
 * desk's own width counts, since a window also holds the sidebar; before it is measured both show.
 *
 * - The container gets `onLayout`.
 * - The queue shows while `showQueue`.
 * - The detail pane has `detailRef`, and is hidden while `stacked` with nothing selected.
 * - While `stacked` with a record, `BackToQueue` on top of it clears the selection.
 *
 * @param minWidth From this width on the desk has room for both.
 */
export function useDeskStack(selectedId: string | null | undefined, minWidth: number) {
  const [width, setWidth] = useState(0);
  const detailRef = useRef<View>(null);
  const stacked = width > 0 && width < minWidth;
  return {
    stacked,
    showQueue: !(stacked && selectedId),
    detailRef,
    onLayout: (event: LayoutChangeEvent) => setWidth(event.nativeEvent.layout.width),
  };
}
