import { useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';

interface OwnWidth {
  /** Nothing before the first measuring. */
  width: number | undefined;
  onLayout: (event: LayoutChangeEvent) => void;
}

/**
 * How wide an element is. While another screen covers it a browser measures 0, which is no reason to
 * arrange anything anew.
 */
export function useOwnWidth(): OwnWidth {
  const [width, setWidth] = useState<number>();
  return {
    width,
    onLayout: ({ nativeEvent: { layout } }) => {
      if (layout.width > 0) setWidth(layout.width);
    },
  };
}
