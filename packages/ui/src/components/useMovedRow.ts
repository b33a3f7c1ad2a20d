import { useLayoutEffect, useRef } from 'react';
import type { View } from 'react-native';

const MOVED_MS = 400;

/** For the view of a row: who presses one so soon after it has moved aimed at the one that stood there before. */
export function useMovedRow(place: number) {
  const ref = useRef<View>(null);
  const moved = useRef({ to: place, at: Number.NEGATIVE_INFINITY });
  useLayoutEffect(() => {
    if (moved.current.to === place) return;
    moved.current = { to: place, at: performance.now() };
    // A browser's click asks nobody.
    const element = ref.current as Partial<Element> | null;
    element?.animate?.({ pointerEvents: ['none', 'none'] }, MOVED_MS);
  }, [place]);
  return {
    ref,
    onStartShouldSetResponderCapture: () => performance.now() - moved.current.at < MOVED_MS,
  };
}
