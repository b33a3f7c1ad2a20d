import type { ReactNode } from 'react';
import { ScrollView, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { ASSISTANT_FAB_CLEARANCE } from '../navigation/floatingAssistant';
import { spacing } from '../theme/tokens';
import { scrollClearance } from './scrollClearance';

export interface ScrollPaneProps {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** A part of a fixed screen that scrolls by itself, with room for the assistant's button at its end. */
export const ScrollPane = ({ children, style }: ScrollPaneProps) => (
  <ScrollView
    keyboardShouldPersistTaps="handled"
    style={[scrollClearance(ASSISTANT_FAB_CLEARANCE + spacing(4)), style]}
    contentContainerStyle={styles.content}
  >
    {children}
  </ScrollView>
);

const styles = StyleSheet.create({
  content: { padding: spacing(4), paddingBottom: ASSISTANT_FAB_CLEARANCE },
});
