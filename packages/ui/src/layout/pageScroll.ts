import { createContext, type RefObject, useRef, useState } from 'react';
import {
  Dimensions,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollView,
  type View,
} from 'react-native';

type Part = RefObject<View | null>;

export interface PageScroll {
  /** How far the page is scrolled, in points. */
  offset: () => number;
  /** @param hold Goes there again while the page is still too short, until somebody uses it. */
  scrollTo: (offset: number, hold?: boolean) => void;
  /** Tells how far down the page a part of it begins, also while the page is still moving. */
  find: (part: Part, tell: (offset: number) => void) => void;
  /**
   * Brings the beginning of a part of the page to the top.
   * @param hold Keeps it there while things above it are still loading, until somebody uses the page.
   */
  show: (part: Part, hold?: boolean) => void;
  /** Brings something into sight now, and again when the page has grown, until somebody uses it. */
  keep: (bring: () => void) => void;
}

/** The scrolling of the page around; nothing on a screen whose parts scroll by themselves. */
export const PageScrollContext = createContext<PageScroll | undefined>(undefined);

/** For the scroll view that is the page: it gets `scroller` as its reference, and `scrolling`. */
export function usePageScroll() {
  const scroller = useRef<ScrollView>(null);
  const offset = useRef(0);
  const held = useRef<(height: number) => void>(undefined);
  const [page] = useState(() => {
    const scrollTo = (y: number) => {
      // Known before the page tells of it.
      offset.current = y;
      scroller.current?.scrollTo({ y, animated: false });
    };
    const find = (part: Part, tell: (y: number) => void) => {
      // Measured within the content. It is there, which its type doesn't say.
      const { getInnerViewRef } = (scroller.current ?? {}) as {
        getInnerViewRef?: () => View | null;
      };
      const content = getInnerViewRef?.();
      if (content) part.current?.measureLayout(content, (_x, y) => tell(y));
    };
    const bringUp = (part: Part) => find(part, scrollTo);
    return {
      offset: () => offset.current,
      scrollTo: (y: number, hold = false) => {
        const goAgain = (height: number) => {
          // Once it is long enough, what comes or goes above must not move what somebody is about to press.
          if (height - y > Dimensions.get('window').height) held.current = undefined;
          scrollTo(y);
        };
        held.current = hold ? goAgain : undefined;
        scrollTo(y);
      },
      find,
      show: (part: Part, hold = false) => {
        held.current = hold ? () => bringUp(part) : undefined;
        bringUp(part);
      },
      keep: (bring: () => void) => {
        held.current = bring;
        bring();
      },
    };
  });
  const letGo = () => {
    held.current = undefined;
  };
  return {
    scroller,
    page: page satisfies PageScroll,
    scrolling: {
      onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
        offset.current = nativeEvent.contentOffset.y;
      },
      scrollEventThrottle: 100,
      onContentSizeChange: (_width: number, height: number) => held.current?.(height),
      onTouchStart: letGo,
      // Only browsers tell of these, and the types know none of them.
      ...{ onWheel: letGo, onMouseDown: letGo, onKeyDownCapture: letGo },
    },
  };
}
