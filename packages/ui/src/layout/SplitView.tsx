import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTheme } from '../theme/ThemeProvider';
import { spacing } from '../theme/tokens';
import { useIsWide } from './breakpoints';

export interface SplitViewProps {
  list: ReactNode;
  detail: ReactNode;
  /** Which of the two a narrow window shows. */
  showDetail: boolean;
  /** The list's width beside the detail. */
  listWidth?: number;
  testID?: string;
}

/** A list beside its detail; a narrow window shows one of them. */
export function SplitView({ list, detail, showDetail, listWidth = 380, testID }: SplitViewProps) {
  const theme = useTheme();
  const wide = useIsWide();
  // Both keep their places, so that a resized window doesn't throw away what they hold.
  return (
    <View testID={testID} style={wide && styles.sideBySide}>
      {wide || !showDetail ? (
        <View style={wide && { width: listWidth, flexShrink: 0 }}>{list}</View>
      ) : null}
      {wide || showDetail ? (
        <View style={wide && [styles.detail, { borderLeftColor: theme.border }]}>{detail}</View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  sideBySide: { flexDirection: 'row', alignItems: 'flex-start', gap: spacing(5) },
  detail: { flex: 1, minWidth: 0, borderLeftWidth: 1, paddingLeft: spacing(5) },
});
