import { useEffect, useRef, useState } from 'react';
import type { ScrollView } from 'react-native';

/** A digit more in a count moves the tabs after it by less; nothing follows that, under somebody's finger. */
const NOTABLE_SHIFT = 12;

/**
 * Scrolls a strip of tabs so that the active one starts a third of the way in, or earlier if it is long.
 * Where it stands follows from the widths before it: a browser doesn't tell of a tab that only moved.
 */
export function useActiveTabInView(keys: readonly string[], active: string, gap: number) {
  const [width, setWidth] = useState(0);
  const [length, setLength] = useState(0);
  const strip = useRef<ScrollView>(null);
  const widths = useRef(new Map<string, number>());
  const broughtIn = useRef({ active: '', width: 0, end: 0 });

  const bringIn = () => {
    const upToActive = keys
      .slice(0, keys.indexOf(active) + 1)
      .map((key) => widths.current.get(key));
    const own = upToActive.at(-1);
    if (width === 0 || own === undefined || upToActive.includes(undefined)) return;
    const end = upToActive.reduce<number>((sum, one = 0) => sum + one + gap, -gap);
    const last = broughtIn.current;
    const shift = Math.abs(end - last.end);
    if (last.active === active && last.width === width && shift < NOTABLE_SHIFT) return;
    broughtIn.current = { active, width, end };
    const before = Math.max(0, Math.min(width / 3, width - own));
    strip.current?.scrollTo({ x: Math.max(0, end - own - before), animated: false });
  };
  useEffect(bringIn);

  return {
    strip,
    /** Of all tabs together; 0 until they are measured. */
    length,
    measureStrip: setWidth,
    measureTab: (key: string, ownWidth: number) => {
      widths.current.set(key, ownWidth);
      const all = keys.map((one) => widths.current.get(one) ?? 0);
      // While another screen covers them, a browser measures 0.
      if (!all.includes(0)) setLength(all.reduce((sum, one) => sum + one + gap, -gap));
      // The first layout may reach the tabs after the strip, and a label may grow later, such as by a count.
      bringIn();
    },
  };
}
