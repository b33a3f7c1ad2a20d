import { type RefObject, useEffect, useRef, useState } from 'react';
import { Dimensions, type View } from 'react-native';

const BATCH = 50;
const LOOK_EVERY = 150;
/** How far below the window's top the end may be before more rows are drawn, in window heights. */
const REACH = 3;

interface RowsInReach {
  /** How many rows to draw. */
  drawn: number;
  /** For an element right after the last drawn row, while there are more. */
  end: RefObject<View | null>;
  more: boolean;
  /** Draws the first rows only, for a list in a new order that is seen from its start. */
  startOver: () => void;
}

/**
 * Draws a long list piece by piece as its end comes near the window. It asks the window where the end
 * is, so it works inside whatever scrolls, which a list inside a page can't know.
 */
export function useRowsInReach(count: number): RowsInReach {
  const [reach, setReach] = useState(BATCH);
  const end = useRef<View>(null);
  const more = reach < count;

  useEffect(() => {
    if (!more) return;
    const timer = setInterval(() => {
      end.current?.measureInWindow((_left, top, width) => {
        // A page that isn't shown has no width.
        const near = width > 0 && top < Dimensions.get('window').height * REACH;
        if (near) setReach((rows) => rows + BATCH);
      });
    }, LOOK_EVERY);
    return () => clearInterval(timer);
  }, [more]);

  return { drawn: Math.min(reach, count), end, more, startOver: () => setReach(BATCH) };
}
