import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { accentColor, brandAccent } from '../../components/accent';
import { focusRing, type Interaction } from '../../components/interaction';
import { type Link, linkProps } from '../../components/link';
import { Pressable } from '../../components/Pressable';
import { Text, ThemedText, textStyle } from '../../components/Text';
import { TouchedRow } from '../../components/TouchedRow';
import { useTheme } from '../../theme/ThemeProvider';
import { tintBackground, tintForeground } from '../../theme/themes';
import { TOKENS } from '../../theme/tokens';

export interface ConversationRowProps extends Link {
  title: string;
  preview?: string | null;
  /** In its final form. */
  time?: string;
  unreadCount?: number;
  avatar?: ReactNode;
  /** Badges under the preview. */
  tags?: ReactNode;
  selected?: boolean;
  accessibilityLabel?: string;
  testID?: string;
  unreadTestID?: string;
}

/** What screen readers call a row: its label, and how much in it is new. */
export const withUnread = (label: string, count: number): string =>
  count > 0 ? `${label}, ${count} unread` : label;

/** One conversation in a list of chats. */
export function ConversationRow({
  title,
  preview,
  time,
  unreadCount = 0,
  avatar,
  tags,
  selected = false,
  href,
  onPress,
  accessibilityLabel,
  testID,
  unreadTestID,
}: ConversationRowProps) {
  const theme = useTheme();
  const accent = brandAccent(theme);
  const accentText = tintForeground(accent, theme);
  const unread = unreadCount > 0;
  return (
    <Pressable
      {...linkProps({ href, onPress: () => onPress() })}
      accessibilityRole={href === undefined ? 'button' : 'link'}
      accessibilityLabel={accessibilityLabel}
      accessibilityState={{ selected }}
      // Browsers know no selected buttons.
      aria-current={selected || undefined}
      testID={testID}
      style={({ pressed, hovered, focused }: Interaction) => [
        styles.row,
        selected && { backgroundColor: tintBackground(accent, theme, 12) },
        (pressed || hovered) && { backgroundColor: theme.neutralBg },
        focused && focusRing(accentColor(theme), -2),
      ]}
    >
      {({ pressed, hovered = false }: Interaction) => (
        <TouchedRow value={pressed || hovered}>
          {avatar}
          <View style={styles.texts}>
            <View style={styles.line}>
              <ThemedText
                variant="subheading"
                numberOfLines={1}
                style={[styles.fill, unread && styles.bold]}
              >
                {title}
              </ThemedText>
              <ThemedText
                variant="caption"
                tone="muted"
                style={unread && [styles.bold, { color: accentText }]}
              >
                {time}
              </ThemedText>
            </View>
            <View style={styles.line}>
              <ThemedText
                variant="bodySmall"
                tone={unread ? 'default' : 'muted'}
                numberOfLines={2}
                style={styles.fill}
              >
                {preview || ' '}
              </ThemedText>
              {unread && (
                <View testID={unreadTestID} style={[styles.pill, { backgroundColor: accentText }]}>
                  <Text style={[textStyle('caption'), styles.count, { color: theme.surface }]}>
                    {unreadCount > 99 ? '99+' : unreadCount} new
                  </Text>
                </View>
              )}
            </View>
            {tags ? <View style={styles.tags}>{tags}</View> : null}
          </View>
        </TouchedRow>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 72,
    paddingVertical: 12,
    paddingHorizontal: 16,
  },
  texts: { flex: 1, minWidth: 0, gap: 2 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  fill: { flex: 1, minWidth: 0 },
  bold: { fontWeight: '700' },
  pill: {
    minHeight: 22,
    justifyContent: 'center',
    paddingHorizontal: 8,
    borderRadius: TOKENS.radius.pill,
  },
  count: { fontWeight: '700', fontVariant: ['tabular-nums'] },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 6, paddingTop: 4 },
});
