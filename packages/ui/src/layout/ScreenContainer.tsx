import { type ReactNode, useRef } from 'react';
import { Platform, ScrollView, StyleSheet, View, type ViewStyle } from 'react-native';
import { ErrorBoundary } from '../states/ErrorBoundary';
import { useTheme } from '../theme/ThemeProvider';
import { spacing } from '../theme/tokens';
import { type SizeClass, useBreakpoint } from './breakpoints';
import { useFocusPlace } from './focusPlace';
import { KeyboardFrame } from './KeyboardFrame';
import { PageScrollContext, usePageScroll } from './pageScroll';
import { ScreenInFront } from './screenInFront';
import { scrollClearance, scrolledByKeys } from './scrollClearance';

export interface ScreenContainerProps {
  /** What screen readers call it until its title is there. */
  name?: string;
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

/** Lets what stays in view while a browser's page scrolls be as high as the page's frame: `100cqh`. */
const MEASURE_OF_ITS_PARTS =
  Platform.OS === 'web' && ({ containerType: 'size' } as unknown as ViewStyle);

/** A browser's window may be lower than the least height of a fixed screen's parts. */
const SCROLLS_WHERE_LOW = Platform.OS === 'web' && ({ overflowY: 'auto' } as object);

/** The outer frame of one screen. */
export function ScreenContainer({
  name,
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
  const { scroller, page, scrolling } = usePageScroll();
  const frame = useRef<View>(null);
  useFocusPlace(frame, inFront ? 'screen' : undefined, name);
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
          ref={frame}
          testID={testID}
          style={[
            styles.fill,
            background,
            SCROLLS_WHERE_LOW,
            { padding, paddingBottom: padding + bottomInset },
          ]}
        >
          {content}
        </View>
      ) : (
        <ScrollView
          ref={(view) => {
            scroller.current = view;
            // It is a view too, which its type doesn't say.
            frame.current = view as unknown as View;
          }}
          {...scrolledByKeys}
          {...scrolling}
          testID={testID}
          style={[styles.fill, background, MEASURE_OF_ITS_PARTS, scrollClearance(spaceBelow)]}
          contentContainerStyle={[styles.atLeastTheFrame, { padding, paddingBottom: spaceBelow }]}
          keyboardShouldPersistTaps="handled"
          // In a browser every scroll would count as a drag and take the focus from a field.
          keyboardDismissMode={Platform.OS === 'web' ? 'none' : 'on-drag'}
          automaticallyAdjustKeyboardInsets={false}
        >
          <PageScrollContext value={page}>{content}</PageScrollContext>
        </ScrollView>
      )}
    </KeyboardFrame>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1, minHeight: 0 },
  atLeastTheFrame: { flexGrow: 1 },
});
