import type { GestureResponderEvent } from 'react-native';

/** What is known of a press: browsers tell some of it, and phones some. */
interface Press {
  /** The clicks of a mouse that follow closely on each other, as a browser counts them. */
  detail?: number;
  pointerType?: string;
  pageX?: number;
  pageY?: number;
  /** In milliseconds: on phones, and in browsers. When it was drawn late, a press is still as old as it is. */
  timestamp?: number;
  timeStamp?: number;
}

const DOUBLE_MS = 400;
/** Less than the least distance between two controls. */
const SAME_PLACE = 24;

let last: { x: number; y: number; at: number } | undefined;

/**
 * Whether a press follows so closely on another in the same place that it belongs to it: it is a double
 * one's second. Call it once for each press.
 */
export function isRepeatedPress(event?: GestureResponderEvent | null): boolean {
  const press: Press = event?.nativeEvent ?? {};
  if (press.detail !== undefined && press.detail > 1) return true;
  const { pageX: x = 0, pageY: y = 0, timestamp: at = press.timeStamp } = press;
  const byFinger = press.detail !== 0 && press.pointerType !== 'mouse';
  // Presses by a screen reader, and in tests, have no place.
  if (!byFinger || at === undefined || (x === 0 && y === 0)) return false;
  const before = last;
  last = { x, y, at };
  return (
    before !== undefined &&
    at - before.at < DOUBLE_MS &&
    Math.hypot(x - before.x, y - before.y) < SAME_PLACE
  );
}
