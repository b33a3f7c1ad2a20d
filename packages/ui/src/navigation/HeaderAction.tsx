import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { focusRing, type Interaction } from '../components/interaction';
import { Pressable } from '../components/Pressable';
import { Text } from '../components/Text';
import { Icon } from '../icons/Icon';
import type { IconName } from '../icons/iconNames';
import { useTheme } from '../theme/ThemeProvider';
import { tintChrome } from '../theme/themes';
import { FONT_SIZE, TOKENS } from '../theme/tokens';

export interface HeaderActionProps {
  icon: IconName;
  label: string;
  onPress: () => void;
  accessibilityLabel?: string;
  testID?: string;
  /** Whether the header has the theme's chrome colour rather than the page's. */
  onChrome?: boolean;
  /** What follows the label, such as a count. */
  children?: ReactNode;
}

/** A compact button for a header. */
export function HeaderAction({
  icon,
  label,
  onPress,
  accessibilityLabel = label,
  testID,
  onChrome = true,
  children,
}: HeaderActionProps) {
  const theme = useTheme();
  const color = onChrome ? theme.chromeText : theme.text;
  const touched = onChrome ? tintChrome(theme.chromeText, theme, 12) : theme.neutralBg;
  return (
    <Pressable
      role="button"
      aria-label={accessibilityLabel}
      onPress={onPress}
      testID={testID}
      style={({ pressed, hovered, focused }: Interaction) => [
        styles.action,
        (pressed || hovered) && { backgroundColor: touched },
        focused && focusRing(color, -2),
      ]}
    >
      <Icon name={icon} size={18} color={color} />
      <Text style={[styles.label, { color }]}>{label}</Text>
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  action: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: TOKENS.touchTarget,
    paddingHorizontal: 10,
    borderRadius: TOKENS.radius.md,
  },
  label: { fontSize: FONT_SIZE.bodySmall, fontWeight: '600' },
});
