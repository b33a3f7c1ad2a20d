import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { ScrollView } from 'react-native';
import { useOwnWidth } from '../layout/useOwnWidth';
import { useReducedMotion } from '../platform/reducedMotion';

/** Which page of a sideways scroller is in view, and how to turn to another. */
export function usePagerPosition(count: number) {
  const { width, onLayout } = useOwnWidth();
  const scroller = useRef<ScrollView>(null);
  const reducedMotion = useReducedMotion();
  const [turned, setTurned] = useState(0);
  const position = Math.max(0, Math.min(turned, count - 1));

  /** In pages, as the scroller last told. */
  const offset = useRef(0);
  // The pages that a turn passes aren't where it goes: they don't count before it is there.
  const goal = useRef<number>(undefined);
  const isOnItsWay = (at: number) => {
    if (goal.current === undefined) return false;
    const [low, high] = [offset.current, goal.current].sort((a, b) => a - b) as [number, number];
    return low <= at && at <= high;
  };

  const show = (page: number, animated: boolean) => {
    if (width !== undefined) scroller.current?.scrollTo({ x: page * width, animated });
  };
  const showAgain = useEffectEvent(() => show(position, false));
  // biome-ignore lint/correctness/useExhaustiveDependencies: another width moves every page
  useEffect(() => showAgain(), [width]);

  return {
    width,
    onLayout,
    scroller,
    position,
    goTo: (wanted: number) => {
      const page = Math.max(0, Math.min(wanted, count - 1));
      goal.current = page;
      setTurned(page);
      show(page, !reducedMotion);
    },
    onScrolledTo: (x: number) => {
      if (!width) return;
      const at = x / width;
      if (!isOnItsWay(at)) {
        goal.current = undefined;
        setTurned(Math.round(at));
      }
      offset.current = at;
    },
  };
}

export type PagerPosition = ReturnType<typeof usePagerPosition>;
