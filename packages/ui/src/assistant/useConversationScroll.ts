import { type ComponentProps, type RefObject, useEffect, useRef } from 'react';
import { Platform, type ScrollView } from 'react-native';

interface Conversation {
  /** The ids of the messages at both ends. */
  oldest: string | undefined;
  newest: string | undefined;
  /** Stays at what is read, unless a new message arrives. */
  holdsPlace: boolean;
}

type Scrolling = Pick<
  ComponentProps<typeof ScrollView>,
  | 'onContentSizeChange'
  | 'onLayout'
  | 'onScroll'
  | 'scrollEventThrottle'
  | 'maintainVisibleContentPosition'
> & { ref: RefObject<ScrollView | null> };

/** This near the end counts as there. */
const END_WITHIN = 40;

/** Keeps the newest message of a conversation in view. */
export function useConversationScroll({ oldest, newest, holdsPlace }: Conversation): Scrolling {
  const ref = useRef<ScrollView>(null);
  const goesToEnd = useRef(true);
  const last = useRef({ top: 0, height: 0, oldest, atEnd: true });

  // biome-ignore lint/correctness/useExhaustiveDependencies: each new message asks for it.
  useEffect(() => {
    goesToEnd.current = true;
  }, [newest]);

  const toEnd = () => {
    last.current.atEnd = true;
    ref.current?.scrollToEnd({ animated: false });
  };

  return {
    ref,
    onContentSizeChange: (_width, height) => {
      const before = last.current;
      last.current = { ...before, height, oldest };
      if (!holdsPlace || goesToEnd.current) {
        goesToEnd.current = false;
        toEnd();
      } else if (Platform.OS === 'web' && before.oldest !== oldest) {
        // Phones hold the place by themselves.
        ref.current?.scrollTo({ y: before.top + height - before.height, animated: false });
      }
    },
    // The keyboard, or a panel below, takes room from the messages.
    onLayout: () => last.current.atEnd && toEnd(),
    onScroll: ({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }) => {
      const below = contentSize.height - layoutMeasurement.height - contentOffset.y;
      last.current = { ...last.current, top: contentOffset.y, atEnd: below < END_WITHIN };
    },
    scrollEventThrottle: 16,
    maintainVisibleContentPosition: holdsPlace ? { minIndexForVisible: 0 } : undefined,
  };
}
