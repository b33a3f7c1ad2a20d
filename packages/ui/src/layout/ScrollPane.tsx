import type { ReactNode, Ref } from 'react';
import { ScrollView, type StyleProp, StyleSheet, type View, type ViewStyle } from 'react-native';
import { ASSISTANT_FAB_CLEARANCE } from '../navigation/floatingAssistant';
import { spacing } from '../theme/tokens';
import { scrollClearance, scrolledByKeys } from './scrollClearance';

export interface ScrollPaneProps {
  ref?: Ref<View>;
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** A part of a fixed screen that scrolls by itself, with room for the assistant's button at its end. */
export const ScrollPane = ({ ref, children, style }: ScrollPaneProps) => (
  <ScrollView
    ref={ref as Ref<ScrollView>}
    {...scrolledByKeys}
    keyboardShouldPersistTaps="handled"
    style={[scrollClearance(ASSISTANT_FAB_CLEARANCE + spacing(4)), style]}
    contentContainerStyle={styles.content}
  >
    {children}
  </ScrollView>
);

const styles = StyleSheet.create({
  content: {
    padding: spacing(4),
    paddingTop: spacing(3),
    paddingBottom: ASSISTANT_FAB_CLEARANCE,
  },
});
