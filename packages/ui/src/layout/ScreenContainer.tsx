import type { ReactNode } from 'react';
import { Platform, ScrollView, StyleSheet, View } from 'react-native';
import { ErrorBoundary } from '../states/ErrorBoundary';
import { useTheme } from '../theme/ThemeProvider';
import { spacing } from '../theme/tokens';
import { type SizeClass, useBreakpoint } from './breakpoints';
import { KeyboardFrame } from './KeyboardFrame';
import { ScreenInFront } from './screenInFront';
import { scrollClearance } from './scrollClearance';

export interface ScreenContainerProps {
  /** "fixed" is for screens that scroll by themselves, such as chats. */
  mode?: 'scroll' | 'fixed';
  padded?: boolean;
  /** More space below the content, in points. */
  bottomInset?: number;
  /** Another screen may lie over this one, which then keeps its place but hides its dialogs. */
  inFront?: boolean;
  /** Stands above the content and stays when the content fails. */
  header?: ReactNode;
  /** The way to the start that is offered when the content fails. */
  onHome?: () => void;
  children?: ReactNode;
  testID?: string;
}

const INNER_SPACING: Record<SizeClass, number> = {
  compact: spacing(4),
  medium: spacing(5),
  expanded: spacing(6),
  large: spacing(6),
  xlarge: spacing(6),
};
const END_OF_SCROLL = 24;

/** The outer frame of one screen. */
export function ScreenContainer({
  mode = 'scroll',
  padded = true,
  bottomInset = 0,
  inFront = true,
  header,
  onHome,
  children,
  testID,
}: ScreenContainerProps) {
  const theme = useTheme();
  const sizeClass = useBreakpoint();
  const padding = padded ? INNER_SPACING[sizeClass] : 0;
  const background = { backgroundColor: theme.surface };
  const spaceBelow = padding + END_OF_SCROLL + bottomInset;
  const content = (
    <ScreenInFront value={inFront}>
      {header}
      <ErrorBoundary onHome={onHome}>{children}</ErrorBoundary>
    </ScreenInFront>
  );
  return (
    <KeyboardFrame>
      {mode === 'fixed' ? (
        <View
          testID={testID}
          style={[styles.fill, background, { padding, paddingBottom: padding + bottomInset }]}
        >
          {content}
        </View>
      ) : (
        <ScrollView
          testID={testID}
          style={[styles.fill, background, scrollClearance(spaceBelow)]}
          contentContainerStyle={[styles.atLeastTheFrame, { padding, paddingBottom: spaceBelow }]}
          keyboardShouldPersistTaps="handled"
          // In a browser every scroll would count as a drag and take the focus from a field.
          keyboardDismissMode={Platform.OS === 'web' ? 'none' : 'on-drag'}
          automaticallyAdjustKeyboardInsets={false}
        >
          {content}
        </ScrollView>
      )}
    </KeyboardFrame>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1, minHeight: 0 },
  atLeastTheFrame: { flexGrow: 1 },
});
