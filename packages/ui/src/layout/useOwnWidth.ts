import { type RefObject, useLayoutEffect, useRef, useState } from 'react';
import type { LayoutChangeEvent, View } from 'react-native';

interface OwnWidth {
  /** Nothing before the first measuring. */
  width: number | undefined;
  /** With it the element is measured before its first picture, and nothing jumps when it is known. */
  ref: RefObject<View | null>;
  onLayout: (event: LayoutChangeEvent) => void;
}

/**
 * How wide an element is. While another screen covers it a browser measures 0, which is no reason to
 * arrange anything anew.
 */
export function useOwnWidth(): OwnWidth {
  const ref = useRef<View>(null);
  const [width, setWidth] = useState<number>();
  useLayoutEffect(() => {
    // Views have it on phones and in browsers alike, which their type doesn't say.
    const { offsetWidth } = (ref.current ?? {}) as { offsetWidth?: number };
    if (offsetWidth) setWidth(offsetWidth);
  }, []);
  return {
    width,
    ref,
    onLayout: ({ nativeEvent: { layout } }) => {
      if (layout.width > 0) setWidth(layout.width);
    },
  };
}
