import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { Tone } from '../components/Badge';
import { IconTile } from '../components/IconTile';
import { NoticeAction, type NoticeActionProps } from '../components/NoticeAction';
import { ThemedText } from '../components/Text';
import type { IconName } from '../icons/iconNames';
import { useTheme } from '../theme/ThemeProvider';
import { spacing } from '../theme/tokens';

export interface EmptyStateProps {
  icon?: IconName;
  title: string;
  description?: string;
  action?: NoticeActionProps;
  /** A lower block with a smaller badge, for use inside a card or a panel. */
  compact?: boolean;
  /** Only "alert" looks different. */
  tone?: Tone;
  /** Drawn last. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

const SIZES = {
  regular: { badge: 56, icon: 26, padding: spacing(7), title: 'heading' },
  compact: { badge: 40, icon: 20, padding: spacing(4), title: 'subheading' },
} as const;

/** A centred block that says that there is nothing here, or what went wrong. */
export function EmptyState({
  icon = 'inbox',
  title,
  description,
  action,
  compact = false,
  tone = 'neutral',
  children,
  style,
  testID,
}: EmptyStateProps) {
  const theme = useTheme();
  const size = compact ? SIZES.compact : SIZES.regular;
  return (
    <View testID={testID} style={[styles.block, { paddingVertical: size.padding }, style]}>
      <IconTile
        round
        icon={icon}
        iconSize={size.icon}
        size={size.badge}
        color={tone === 'alert' ? theme.alert : theme.primaryAction}
      />
      <ThemedText variant={size.title} accessibilityRole="text" style={styles.text}>
        {title}
      </ThemedText>
      {description ? (
        <ThemedText variant="bodySmall" tone="muted" style={styles.text}>
          {description}
        </ThemedText>
      ) : null}
      {action ? <NoticeAction {...action} style={styles.action} /> : null}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { alignItems: 'center', gap: spacing(2), paddingHorizontal: spacing(4) },
  text: { textAlign: 'center', maxWidth: 360 },
  action: { alignSelf: 'center' },
});
