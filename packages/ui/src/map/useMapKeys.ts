import { useState } from 'react';
import type { ViewProps } from 'react-native';

/** A smaller step than the arrow buttons', so that the middle can be brought to one house. */
const KEY_STEP = 0.1;

const MOVES: Record<string, [east: number, south: number]> = {
  ArrowLeft: [-KEY_STEP, 0],
  ArrowRight: [KEY_STEP, 0],
  ArrowUp: [0, -KEY_STEP],
  ArrowDown: [0, KEY_STEP],
};
const MARKS = ['Enter', ' '];
const ZOOMS: Record<string, number> = { '+': 1, '=': 1, '-': -1, '−': -1 };

interface KeyPress {
  nativeEvent: { key: string; altKey: boolean; ctrlKey: boolean; metaKey: boolean };
  preventDefault: () => void;
}

interface Options {
  /** Receives fractions of the view. */
  onMove: (east: number, south: number) => void;
  onZoom: (change: number) => void;
  /** Does with the middle of the view what a tap does where it lands. */
  onMark: () => void;
}

/** Lets a keyboard do on a map what a finger does. Off a map that can't be marked, buttons do. */
export function useMapKeys(enabled: boolean, { onMove, onZoom, onMark }: Options) {
  const [aiming, setAiming] = useState(false);
  if (!enabled) return { aiming: false, keyProps: {} };

  const onKeyDown = (event: KeyPress) => {
    const { key, altKey, ctrlKey, metaKey } = event.nativeEvent;
    if (altKey || ctrlKey || metaKey) return;
    const [east, south] = MOVES[key] ?? [0, 0];
    if (east || south) onMove(east, south);
    else if (ZOOMS[key]) onZoom(ZOOMS[key]);
    else if (MARKS.includes(key)) onMark();
    else return;
    event.preventDefault();
  };

  const keyProps = {
    tabIndex: 0,
    onKeyDown,
    // Also hears the Tab key that led here, but no click.
    onKeyUp: () => setAiming(true),
    onBlur: () => setAiming(false),
    onPointerDown: () => setAiming(false),
  } satisfies ViewProps & Record<string, unknown>;
  return { aiming, keyProps };
}
