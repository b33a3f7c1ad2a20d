import { type CSSProperties, useImperativeHandle, useState } from 'react';
import { flushSync } from 'react-dom';
import { scrolledByKeys } from '../../layout/scrollClearance';
import type { MessageScrollerProps } from './MessageScroller';
import { useHeldPlace } from './useHeldPlace';

export type { MessageScrollerHandle, MessageScrollerProps } from './MessageScroller';

const BATCH = 60;
/** How near the first drawn row may come before more are drawn: who scrolls fast must not reach it. */
const DRAW_AHEAD = 2_400;

/**
 * Browsers count the places in a reversed column from its end. So the list opens at the newest message,
 * and older ones may be put in front without any movement. What arrives at the newest end is made up for.
 */
export function MessageScroller<Row extends { key: string }>({
  ref,
  rows,
  renderRow,
  oldestEnd,
  newestEnd,
  onPlace,
  maxHeight,
  testID,
}: MessageScrollerProps<Row>) {
  const [reach, setReach] = useState(BATCH);
  const drawsAll = reach >= rows.length;
  const newestKey = rows.at(-1)?.key;

  const { scroller, content } = useHeldPlace(newestKey, (place) => {
    if (!drawsAll && place.toOldest < DRAW_AHEAD) {
      // A view that is being scrolled jumps in Chromium when it grows between two frames.
      flushSync(() => setReach(reach + BATCH));
    }
    onPlace?.(drawsAll ? place : { ...place, toOldest: Number.POSITIVE_INFINITY });
  });
  useImperativeHandle(ref, () => ({
    toNewest: (animated) =>
      scroller.current?.scrollTo({ top: 0, behavior: animated ? 'smooth' : 'instant' }),
  }));

  return (
    <div
      ref={scroller}
      data-testid={testID}
      {...scrolledByKeys}
      style={maxHeight ? { ...SCROLLER, flex: 'none', maxHeight } : SCROLLER}
    >
      <div ref={content} style={maxHeight ? undefined : CONTENT}>
        {drawsAll && oldestEnd}
        {rows.slice(-reach).map((row) => (
          <div key={row.key} style={ROW}>
            {renderRow(row)}
          </div>
        ))}
        {newestEnd}
      </div>
    </div>
  );
}

const SCROLLER: CSSProperties = {
  display: 'flex',
  flexDirection: 'column-reverse',
  flex: '1 1 0',
  minHeight: 0,
  overflowX: 'hidden',
  overflowY: 'auto',
  // The place is held here by hand; a browser that did so too would move the view twice.
  overflowAnchor: 'none',
};
const CONTENT: CSSProperties = { flexShrink: 0, padding: '12px 16px' };
/** A row's inside can't move its neighbours' insides, so a browser needn't look there again. */
const ROW: CSSProperties = { display: 'flex', flexDirection: 'column', contain: 'layout style' };
