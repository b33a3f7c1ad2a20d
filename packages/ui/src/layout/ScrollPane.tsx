import type { ReactNode, Ref } from 'react';
import { ScrollView, type StyleProp, StyleSheet, type View, type ViewStyle } from 'react-native';
import { ASSISTANT_FAB_CLEARANCE } from '../navigation/floatingAssistant';
import { spacing } from '../theme/tokens';
import { PageScrollContext, usePageScroll } from './pageScroll';
import { scrollClearance, scrolledByKeys } from './scrollClearance';

export interface ScrollPaneProps {
  ref?: Ref<View>;
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** A part of a fixed screen that scrolls by itself, with room for the assistant's button at its end. */
export function ScrollPane({ ref, children, style }: ScrollPaneProps) {
  const { scroller, page, scrolling } = usePageScroll();
  return (
    <ScrollView
      ref={(view) => {
        scroller.current = view;
        // It is a view too, which its type doesn't say.
        const pane = view as unknown as View | null;
        if (typeof ref === 'function') ref(pane);
        else if (ref) ref.current = pane;
      }}
      {...scrolledByKeys}
      {...scrolling}
      keyboardShouldPersistTaps="handled"
      style={[scrollClearance(ASSISTANT_FAB_CLEARANCE + spacing(4)), style]}
      contentContainerStyle={styles.content}
    >
      <PageScrollContext value={page}>{children}</PageScrollContext>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  content: {
    padding: spacing(4),
    paddingTop: spacing(3),
    paddingBottom: ASSISTANT_FAB_CLEARANCE,
  },
});
