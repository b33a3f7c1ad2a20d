import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { brandAccent } from '../../components/accent';
import { TextOrElement, ThemedText } from '../../components/Text';
import { useTheme } from '../../theme/ThemeProvider';
import { tintBackground } from '../../theme/themes';

export interface ChatBubbleProps {
  /** Written by the person who reads it. */
  mine: boolean;
  /** A text, or elements. */
  children?: ReactNode;
  /** A small line under the content. */
  meta?: ReactNode;
  testID?: string;
}

export function ChatBubble({ mine, children, meta, testID }: ChatBubbleProps) {
  const theme = useTheme();
  return (
    <View
      testID={testID}
      style={[
        styles.bubble,
        mine
          ? [styles.mine, { backgroundColor: tintBackground(brandAccent(theme), theme, 22) }]
          : [styles.theirs, { backgroundColor: theme.elevated, borderColor: theme.border }],
      ]}
    >
      <TextOrElement selectable>{children}</TextOrElement>
      {meta ? (
        <ThemedText variant="caption" tone="muted" style={mine ? styles.metaMine : undefined}>
          {meta}
        </ThemedText>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  bubble: { maxWidth: '86%', gap: 4, paddingHorizontal: 14, paddingVertical: 10, borderRadius: 18 },
  mine: { alignSelf: 'flex-end', borderBottomRightRadius: 6 },
  theirs: { alignSelf: 'flex-start', borderWidth: 1, borderBottomLeftRadius: 6 },
  metaMine: { textAlign: 'right' },
});
