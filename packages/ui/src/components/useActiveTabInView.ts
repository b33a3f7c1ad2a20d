import { useEffect, useRef, useState } from 'react';
import type { ScrollView } from 'react-native';

/** Scrolls a strip of tabs so that the active one starts a third of the way in. */
export function useActiveTabInView(active: string) {
  const [width, setWidth] = useState(0);
  const strip = useRef<ScrollView>(null);
  const starts = useRef(new Map<string, number>());
  const broughtIn = useRef('');

  const bringIn = () => {
    const start = starts.current.get(active);
    // A label before it may grow, such as by a count, and push it out again.
    const place = `${width} ${start} ${active}`;
    if (width === 0 || start === undefined || broughtIn.current === place) return;
    broughtIn.current = place;
    strip.current?.scrollTo({ x: Math.max(0, start - width / 3), animated: false });
  };
  useEffect(bringIn);

  return {
    strip,
    measureStrip: setWidth,
    measureTab: (key: string, start: number) => {
      starts.current.set(key, start);
      // The first layout may reach the tabs after the strip.
      if (key === active) bringIn();
    },
  };
}
