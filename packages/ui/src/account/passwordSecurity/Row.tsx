import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { accentColor } from '../../components/accent';
import { focusRing, type Interaction } from '../../components/interaction';
import { Pressable } from '../../components/Pressable';
import { ThemedText } from '../../components/Text';
import { Icon } from '../../icons/Icon';
import type { IconName } from '../../icons/iconNames';
import { useTheme } from '../../theme/ThemeProvider';
import { tintBackground, tintForeground } from '../../theme/themes';
import { spacing, TOKENS } from '../../theme/tokens';

export interface RowProps {
  icon: IconName;
  title: string;
  subtitle?: string;
  /** Stands at the row's end. Only a row that can't be pressed itself may hold a control there. */
  trailing?: ReactNode;
  /** Down while what the row opens is open. */
  chevron?: 'down' | 'right';
  onPress?: () => void;
  /** For rows that matter less, or not here. */
  muted?: boolean;
}

const BADGE = 40;

export function Row({ icon, title, subtitle, trailing, chevron, onPress, muted }: RowProps) {
  const theme = useTheme();
  const badge = muted
    ? { backgroundColor: theme.neutralBg, color: theme.textMuted }
    : {
        backgroundColor: tintBackground(theme.chrome, theme),
        color: tintForeground(theme.chrome, theme),
      };
  // An address can't be broken between words: what stands at the end rather goes below it.
  const unbroken = !!subtitle && !/\s/.test(subtitle);
  const content = (
    <>
      <View style={[styles.badge, { backgroundColor: badge.backgroundColor }]}>
        <Icon name={icon} size={20} color={badge.color} />
      </View>
      <View style={[styles.content, unbroken && styles.wrapping]}>
        <View style={[styles.texts, unbroken && styles.whole]}>
          <ThemedText variant="subheading">{title}</ThemedText>
          {subtitle && (
            <ThemedText variant="bodySmall" tone="muted">
              {subtitle}
            </ThemedText>
          )}
        </View>
        {trailing && <View style={styles.trailing}>{trailing}</View>}
      </View>
      {chevron && <Icon name={`chevron-${chevron}`} size={18} color={theme.textMuted} />}
    </>
  );

  if (!onPress) return <View style={styles.row}>{content}</View>;
  return (
    <Pressable
      role="button"
      aria-label={subtitle ? `${title}. ${subtitle}` : title}
      aria-expanded={chevron && chevron === 'down'}
      onPress={onPress}
      style={({ pressed, hovered, focused }: Interaction) => [
        styles.row,
        (pressed || hovered) && { backgroundColor: theme.neutralBg },
        focused && focusRing(accentColor(theme), 0),
      ]}
    >
      {content}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing(3),
    minHeight: 56,
    paddingVertical: spacing(2),
    // Room for the highlight, beyond the card's texts.
    marginHorizontal: -spacing(2),
    paddingHorizontal: spacing(2),
    borderRadius: TOKENS.radius.md,
  },
  badge: {
    width: BADGE,
    height: BADGE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: BADGE / 2,
  },
  content: {
    flex: 1,
    minWidth: 0,
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: spacing(3),
    rowGap: spacing(1),
  },
  wrapping: { flexWrap: 'wrap' },
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 0, minWidth: 0 },
  whole: { flexBasis: 'auto' },
  trailing: { flexDirection: 'row', alignItems: 'center', gap: spacing(3) },
});
