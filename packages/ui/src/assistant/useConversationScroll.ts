import { type ComponentProps, type RefObject, useEffect, useRef } from 'react';
import { Platform, type ScrollView } from 'react-native';

interface Conversation {
  /** The oldest message's id, where older ones may be put in front. */
  oldest?: string;
  /** The newest message's id. */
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

/** For a `ScrollView` of messages: keeps the newest one in view. */
export function useConversationScroll({ oldest, newest, holdsPlace }: Conversation): Scrolling {
  const ref = useRef<ScrollView>(null);
  const goesToEnd = useRef(true);
  const last = useRef({ top: 0, height: 0, view: 0, oldest, atEnd: true });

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
    onLayout: ({ nativeEvent: { layout } }) => {
      last.current.view = layout.height;
      if (last.current.atEnd) toEnd();
    },
    onScroll: ({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }) => {
      const { height: view } = layoutMeasurement;
      const below = contentSize.height - view - contentOffset.y;
      // A view that has just become smaller was not scrolled away from the end.
      const wasAtEnd = last.current.atEnd && view < last.current.view;
      const atEnd = below < END_WITHIN || wasAtEnd;
      last.current = { ...last.current, top: contentOffset.y, view, atEnd };
    },
    scrollEventThrottle: 16,
    maintainVisibleContentPosition: holdsPlace ? { minIndexForVisible: 0 } : undefined,
  };
}
