import { useEffect, useRef, useState } from 'react';
import type { ScrollView } from 'react-native';

interface Stretch {
  x: number;
  width: number;
}

/** Scrolls a strip of tabs so that the active one starts a third of the way in, or earlier if it is long. */
export function useActiveTabInView(active: string) {
  const [width, setWidth] = useState(0);
  const strip = useRef<ScrollView>(null);
  const tabs = useRef(new Map<string, Stretch>());
  const broughtIn = useRef('');

  const bringIn = () => {
    const tab = tabs.current.get(active);
    if (width === 0 || !tab) return;
    // A label before it may grow, such as by a count, and push it out again.
    const place = `${width} ${tab.x} ${tab.width} ${active}`;
    if (broughtIn.current === place) return;
    broughtIn.current = place;
    const before = Math.max(0, Math.min(width / 3, width - tab.width));
    strip.current?.scrollTo({ x: Math.max(0, tab.x - before), animated: false });
  };
  useEffect(bringIn);

  return {
    strip,
    measureStrip: setWidth,
    measureTab: (key: string, place: Stretch) => {
      tabs.current.set(key, place);
      // The first layout may reach the tabs after the strip.
      if (key === active) bringIn();
    },
  };
}
