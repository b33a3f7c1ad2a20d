import { Fragment, isValidElement, type ReactNode } from 'react';
import {
  type AccessibilityRole,
  Pressable,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { Icon } from '../icons/Icon';
import type { IconName } from '../icons/iconNames';
import { useIsWide } from '../layout/breakpoints';
import { presentChildren } from '../layout/presentChildren';
import { useTheme } from '../theme/ThemeProvider';
import { tintBackground, tintForeground } from '../theme/themes';
import { TOKENS } from '../theme/tokens';
import { accentColor } from './accent';
import { focusRing, type Interaction } from './interaction';
import { isTextOnly, Text, ThemedText, textStyle } from './Text';

export interface ListGroupProps {
  title?: string;
  /** The rows. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** Rows in a box, with a line between each two. */
export function ListGroup({ title, children, style, testID }: ListGroupProps) {
  const theme = useTheme();
  return (
    <View style={style} testID={testID}>
      {title && (
        <Text
          accessibilityRole="header"
          aria-level={2}
          style={[textStyle('overline'), styles.groupTitle, { color: theme.textMuted }]}
        >
          {title}
        </Text>
      )}
      <View style={[styles.group, { backgroundColor: theme.elevated, borderColor: theme.border }]}>
        {presentChildren(children).map((row, index) => (
          <Fragment key={isValidElement(row) ? row.key : index}>
            {index > 0 && <View style={[styles.separator, { backgroundColor: theme.border }]} />}
            {row}
          </Fragment>
        ))}
      </View>
    </View>
  );
}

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
  /** Makes the row pressable. */
  onPress?: () => void;
  accessibilityLabel?: string;
  /** What a pressable row is for screen readers. */
  role?: AccessibilityRole;
  selected?: boolean;
  disabled?: boolean;
  testID?: string;
}

export function ListRow({
  title,
  subtitle,
  icon,
  iconTone = 'default',
  leading,
  meta,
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
      {leading ?? (icon && <IconTile icon={icon} tone={iconTone} />)}
      <View style={styles.titles}>
        {isTextOnly(title) ? (
          <ThemedText variant="subheading" numberOfLines={2}>
            {title}
          </ThemedText>
        ) : (
          title
        )}
        {isTextOnly(subtitle)
          ? isShown(subtitle) && (
              <ThemedText variant="bodySmall" tone="muted" numberOfLines={2}>
                {subtitle}
              </ThemedText>
            )
          : subtitle}
      </View>
      {isShown(meta) && (
        <View style={styles.meta}>
          {isTextOnly(meta) ? <ThemedText variant="numeric">{meta}</ThemedText> : meta}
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
      accessibilityRole={role}
      accessibilityLabel={accessibilityLabel}
      aria-selected={selected}
      aria-current={selected || undefined}
      disabled={disabled}
      onPress={onPress}
      testID={testID}
      style={({ pressed, hovered, focused }: Interaction) => [
        styles.row,
        (pressed || hovered) && { backgroundColor: theme.neutralBg },
        selected && { backgroundColor: tintBackground(theme.primaryAction, theme, 10) },
        disabled && styles.disabled,
        focused && focusRing(accentColor(theme), -2),
      ]}
    >
      {content}
      <Icon name="chevron-right" size={18} color={theme.textMuted} />
    </Pressable>
  );
}

const isShown = (content: ReactNode) =>
  content !== undefined && content !== null && content !== false && content !== '';

function IconTile({ icon, tone }: { icon: IconName; tone: 'default' | 'alert' }) {
  const theme = useTheme();
  const color = tone === 'alert' ? theme.alert : (theme.chromeAccent ?? theme.primaryAction);
  return (
    <View style={[styles.tile, { backgroundColor: tintBackground(color, theme, 14) }]}>
      <Icon name={icon} size={18} color={tintForeground(color, theme)} />
    </View>
  );
}

export interface KeyValueItem {
  /** Also the item's identity, so unique within a list. */
  label: string;
  /** A text, a number, nothing, or an element. */
  value?: ReactNode;
  /** Takes a whole line. */
  wide?: boolean;
  testID?: string;
}

export interface KeyValueListProps {
  items: readonly KeyValueItem[];
  /** As many as the window has room for, where absent. */
  columns?: number;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

export function KeyValueList({ items, columns, style, testID }: KeyValueListProps) {
  const roomForTwo = useIsWide('medium');
  const inTwo = columns === undefined ? roomForTwo : columns === 2;
  return (
    <View testID={testID} style={[styles.pairs, style]}>
      {items.map(({ label, value, wide, testID: itemTestID }) => (
        <View
          key={label}
          testID={itemTestID}
          style={[styles.pair, inTwo && !wide ? styles.half : styles.whole]}
        >
          <ThemedText variant="caption" tone="muted">
            {label}
          </ThemedText>
          {isTextOnly(value) ? (
            <ThemedText selectable>{isShown(value) ? value : '—'}</ThemedText>
          ) : (
            value
          )}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  groupTitle: { paddingHorizontal: 4, marginBottom: 8 },
  group: { borderWidth: 1, borderRadius: TOKENS.radius.lg, overflow: 'hidden' },
  separator: { height: 1, marginLeft: 16 },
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
  tile: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: TOKENS.radius.md,
  },
  pairs: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 24 },
  pair: { paddingVertical: 8, gap: 2 },
  half: { flexGrow: 1, flexShrink: 1, flexBasis: '40%', minWidth: 0 },
  whole: { width: '100%' },
});
