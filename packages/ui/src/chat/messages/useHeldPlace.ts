import { type RefObject, useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { FOLLOW_WITHIN, SAMPLE_EVERY_MS, type ScrollPlace } from './scrollPlace';

interface Anchor {
  element: Element;
  /** How far its top stood above the newest end. */
  height: number;
}

interface HeldPlace {
  scroller: RefObject<HTMLDivElement | null>;
  /** The one child of the scroller, a column whose children are the rows. */
  content: RefObject<HTMLDivElement | null>;
}

const heightIn = (column: Element, row: Element) =>
  column.getBoundingClientRect().bottom - row.getBoundingClientRect().top;

/** The first row that reaches into the view from above. Rows are in order, so half of them go each time. */
function anchorIn(view: Element, column: Element): Anchor | undefined {
  const { top } = view.getBoundingClientRect();
  const rows = column.children;
  let first = 0;
  let last = rows.length - 1;
  while (first < last) {
    const middle = (first + last) >> 1;
    if ((rows[middle]?.getBoundingClientRect().bottom ?? 0) > top) last = middle;
    else first = middle + 1;
  }
  const element = rows[first];
  return element && { element, height: heightIn(column, element) };
}

/**
 * For browsers: keeps what is read in its place while a column that is scrolled from its end changes,
 * unless the view stands at the very end.
 * @param newestKey Changes when something arrives, which the view follows from nearby.
 * @param onPlace Told where the view stands after it has moved or the content has changed, at the start
 * of a frame.
 */
export function useHeldPlace(
  newestKey: string | undefined,
  onPlace: (place: ScrollPlace) => void,
): HeldPlace {
  const scroller = useRef<HTMLDivElement>(null);
  const content = useRef<HTMLDivElement>(null);
  const tell = useEffectEvent(onPlace);
  const hold = useRef<() => void>(undefined);

  useEffect(() => {
    const view = scroller.current;
    const column = content.current;
    if (!view || !column) return;
    let anchor: Anchor | undefined;
    let timer: ReturnType<typeof setTimeout> | undefined;
    let frame = 0;

    const report = () => {
      timer = undefined;
      const toNewest = Math.max(0, -view.scrollTop);
      const screen = view.clientHeight;
      tell({ toNewest, toOldest: view.scrollHeight - screen - toNewest, screen });
    };
    const remember = () => {
      anchor = anchorIn(view, column);
    };
    const reportInFrame = () => {
      cancelAnimationFrame(frame);
      frame = requestAnimationFrame(report);
    };
    const moved = () => {
      remember();
      if (!timer) timer = setTimeout(reportInFrame, SAMPLE_EVERY_MS);
    };
    const changed = () => {
      // Out of sight nothing has a height: what was read counts again once it is back.
      if (!view.clientHeight) return;
      if (anchor?.element.isConnected && view.scrollTop < 0) {
        const grown = heightIn(column, anchor.element) - anchor.height;
        // Moving a view that somebody is scrolling makes it jump: only for what came below the anchor.
        if (Math.abs(grown) >= 1) view.scrollTop -= grown;
      }
      remember();
      reportInFrame();
    };
    hold.current = changed;

    // Comes after the layout and before the picture, so nobody sees the content jump.
    const sizes = new ResizeObserver(changed);
    sizes.observe(column);
    sizes.observe(view);
    view.addEventListener('scroll', moved, { passive: true });
    return () => {
      sizes.disconnect();
      view.removeEventListener('scroll', moved);
      clearTimeout(timer);
      cancelAnimationFrame(frame);
    };
  }, []);

  const followed = useRef(newestKey);
  useLayoutEffect(() => {
    const view = scroller.current;
    if (followed.current === newestKey || !view) return;
    followed.current = newestKey;
    if (-view.scrollTop <= FOLLOW_WITHIN) view.scrollTop = 0;
    // Where as much goes at the oldest end as comes here, the column's size doesn't change.
    else hold.current?.();
  }, [newestKey]);

  return { scroller, content };
}
