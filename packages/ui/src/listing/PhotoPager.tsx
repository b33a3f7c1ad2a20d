import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import type { PagerPosition } from './usePagerPosition';

const SCROLL_EVENTS_MS = 64;

interface Props {
  pager: PagerPosition;
  /** The pages, each as wide as the pager. */
  children: ReactNode;
}

export const PhotoPager = ({ pager: { scroller, onLayout, onScrolledTo }, children }: Props) => (
  <View onLayout={onLayout}>
    <ScrollView
      ref={scroller}
      horizontal
      pagingEnabled
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={SCROLL_EVENTS_MS}
      onScroll={({ nativeEvent }) => onScrolledTo(nativeEvent.contentOffset.x)}
      testID="product-gallery"
    >
      {children}
    </ScrollView>
  </View>
);
