import type { ReactNode } from 'react';
import { type AccessibilityRole, StyleSheet, View } from 'react-native';
import { Icon } from '../icons/Icon';
import type { IconName } from '../icons/iconNames';
import { useTheme } from '../theme/ThemeProvider';
import { tintBackground } from '../theme/themes';
import { accentColor, brandAccent } from './accent';
import { hasContent } from './hasContent';
import { IconTile } from './IconTile';
import { focusRing, type Interaction } from './interaction';
import { linkProps } from './link';
import { Pressable } from './Pressable';
import { TextOrElement } from './Text';
import { TouchedRow } from './TouchedRow';

export interface ListRowProps {
  /** A text or an element, like `subtitle` and `meta`. */
  title: ReactNode;
  subtitle?: ReactNode;
  icon?: IconName;
  iconTone?: 'default' | 'alert';
  /** Stands at the start in place of the icon. */
  leading?: ReactNode;
  /** Stands at the end: an amount, a time, a badge. */
  meta?: ReactNode;
  /** Where the row leads. A link of the navigation brings it along with `onPress`. */
  href?: string;
  /** Makes the row pressable. */
  onPress?: () => void;
  accessibilityLabel?: string;
  /** What a pressable row is for screen readers. */
  role?: AccessibilityRole;
  selected?: boolean;
  disabled?: boolean;
  testID?: string;
}

/** One row of a list: to be read, or to be pressed as a whole. */
export function ListRow({
  title,
  subtitle,
  icon,
  iconTone = 'default',
  leading,
  meta,
  href,
  onPress,
  accessibilityLabel,
  role = 'link',
  selected = false,
  disabled = false,
  testID,
}: ListRowProps) {
  const theme = useTheme();
  const content = (
    <>
      {leading ??
        (icon && (
          <IconTile
            icon={icon}
            iconSize={18}
            size={36}
            color={iconTone === 'alert' ? theme.alert : brandAccent(theme)}
          />
        ))}
      <View style={styles.titles}>
        <TextOrElement variant="subheading" numberOfLines={2}>
          {title}
        </TextOrElement>
        {hasContent(subtitle) && (
          <TextOrElement variant="bodySmall" tone="muted" numberOfLines={2}>
            {subtitle}
          </TextOrElement>
        )}
      </View>
      {hasContent(meta) && (
        <View style={styles.meta}>
          <TextOrElement variant="numeric" style={styles.metaText}>
            {meta}
          </TextOrElement>
        </View>
      )}
    </>
  );

  if (!onPress) {
    return (
      <View
        accessible={accessibilityLabel !== undefined}
        accessibilityLabel={accessibilityLabel}
        testID={testID}
        style={styles.row}
      >
        {content}
      </View>
    );
  }
  return (
    <Pressable
      {...linkProps({ href, onPress, disabled })}
      accessibilityRole={role}
      accessibilityLabel={accessibilityLabel}
      // Phones tell that it is selected; browsers know that of choices only, and say "current".
      accessibilityState={{ selected }}
      aria-current={selected || undefined}
      disabled={disabled}
      testID={testID}
      style={({ pressed, hovered, focused }: Interaction) => [
        styles.row,
        (pressed || hovered) && { backgroundColor: theme.neutralBg },
        selected && { backgroundColor: tintBackground(theme.primaryAction, theme, 10) },
        disabled && styles.disabled,
        focused && focusRing(accentColor(theme), -2),
      ]}
    >
      {({ pressed, hovered = false }: Interaction) => (
        <TouchedRow value={pressed || hovered}>
          {content}
          <Icon name="chevron-right" size={18} color={theme.textMuted} />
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
    minHeight: 56,
    paddingVertical: 12,
    paddingHorizontal: 16,
  },
  disabled: { opacity: 0.5 },
  titles: { flex: 1, minWidth: 0, gap: 2 },
  meta: { alignItems: 'flex-end', flexShrink: 0, maxWidth: '45%' },
  // A long word goes on in a further line instead of over the title.
  metaText: { maxWidth: '100%' },
});
