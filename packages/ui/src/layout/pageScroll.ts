import { createContext, type RefObject, useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollView, View } from 'react-native';

export interface PageScroll {
  /** How far the page is scrolled, in points. */
  offset: () => number;
  scrollTo: (offset: number) => void;
  /** Brings the beginning of a part of the page to the top. */
  show: (part: RefObject<View | null>) => void;
}

/** The scrolling of the page around; nothing on a screen whose parts scroll by themselves. */
export const PageScrollContext = createContext<PageScroll | undefined>(undefined);

/** For the scroll view that is the page. */
export function usePageScroll() {
  const scroller = useRef<ScrollView>(null);
  const offset = useRef(0);
  const [page] = useState<PageScroll>(() => {
    const scrollTo = (y: number) => scroller.current?.scrollTo({ y, animated: false });
    return {
      offset: () => offset.current,
      scrollTo,
      show: (part) => {
        // It can be measured like any view, which its type doesn't say.
        const frame = scroller.current as unknown as View | null;
        frame?.measureInWindow((_x, top) =>
          part.current?.measureInWindow((_left, y) => scrollTo(offset.current + y - top)),
        );
      },
    };
  });
  return {
    scroller,
    page,
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      offset.current = nativeEvent.contentOffset.y;
    },
  };
}
