import { useRef } from 'react';
import type { LayoutChangeEvent, ScrollView } from 'react-native';
import { TOKENS } from '../theme/tokens';

/** Leaves a few choices in sight before the chosen one. */
const ABOVE_CHOSEN = 3 * TOKENS.touchTarget;

/** Opens a long list at what is chosen in it, once: from then on the person scrolls. */
export function useChosenInView() {
  const list = useRef<ScrollView>(null);
  const shown = useRef(false);
  return {
    list,
    /** The layout of the chosen row. */
    showChosen: ({ nativeEvent }: LayoutChangeEvent) => {
      if (shown.current) return;
      shown.current = true;
      list.current?.scrollTo({ y: nativeEvent.layout.y - ABOVE_CHOSEN, animated: false });
    },
  };
}
