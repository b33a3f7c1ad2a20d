import { useRef } from 'react';
import type { GestureResponderEvent, ViewProps } from 'react-native';

/** A finger that moves further than this drags; one that doesn't, taps. */
const DRAG_THRESHOLD = 12;

interface Gesture {
  startX: number;
  startY: number;
  dragged: boolean;
}

interface Options {
  /** Receives where in the view the tap was. */
  onTap: ((x: number, y: number) => void) | undefined;
  /** Receives the whole way of a drag when the finger is lifted. */
  onDrag: ((across: number, down: number) => void) | undefined;
  /** Receives the way so far while the finger drags, and none once the drag was given up. */
  onSlide?: ((across: number, down: number) => void) | undefined;
}

const wayFrom = ({ startX, startY }: Gesture, { nativeEvent }: GestureResponderEvent) => ({
  across: nativeEvent.pageX - startX,
  down: nativeEvent.pageY - startY,
});

/** Tells taps from drags, by finger or mouse. Whoever else wants the gesture, as a list does, gets it. */
export function useMapGestures({ onTap, onDrag, onSlide }: Options): ViewProps {
  const current = useRef<Gesture>(undefined);
  if (!onTap && !onDrag) return {};

  const forget = () => {
    if (current.current?.dragged) onSlide?.(0, 0);
    current.current = undefined;
  };
  const follow = (event: GestureResponderEvent) => {
    const gesture = current.current;
    if (!gesture) return;
    const { across, down } = wayFrom(gesture, event);
    if (Math.abs(across) + Math.abs(down) > DRAG_THRESHOLD) gesture.dragged = true;
    if (gesture.dragged) onSlide?.(across, down);
  };

  return {
    onStartShouldSetResponder: () => true,
    onResponderTerminationRequest: () => true,
    onResponderGrant: ({ nativeEvent }) => {
      const { pageX, pageY } = nativeEvent;
      current.current = { startX: pageX, startY: pageY, dragged: false };
    },
    onResponderMove: (event) => {
      // Two fingers neither tap nor drag.
      if (event.nativeEvent.touches.length > 1) forget();
      else follow(event);
    },
    onResponderTerminate: forget,
    onResponderRelease: (event) => {
      follow(event);
      const gesture = current.current;
      forget();
      if (!gesture) return;
      if (!gesture.dragged) {
        onTap?.(event.nativeEvent.locationX, event.nativeEvent.locationY);
        return;
      }
      const { across, down } = wayFrom(gesture, event);
      onDrag?.(across, down);
    },
  };
}
