import { ActivityIndicator, StyleSheet } from 'react-native';
import { accentColor } from '../../components/accent';
import { focusRing, type Interaction } from '../../components/interaction';
import { Pressable } from '../../components/Pressable';
import { Icon } from '../../icons/Icon';
import type { IconName } from '../../icons/iconNames';
import { useTheme } from '../../theme/ThemeProvider';
import { TOKENS } from '../../theme/tokens';

export interface ChatIconButtonProps {
  icon: IconName;
  /** What screen readers call the button. */
  label: string;
  onPress?: () => void;
  disabled?: boolean;
  /** Shows a spinner and ignores presses. */
  busy?: boolean;
  testID?: string;
}

export function ChatIconButton({
  icon,
  label,
  onPress,
  disabled = false,
  busy = false,
  testID,
}: ChatIconButtonProps) {
  const theme = useTheme();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      aria-busy={busy}
      disabled={disabled || busy}
      onPress={onPress && (() => onPress())}
      testID={testID}
      style={({ pressed, hovered, focused }: Interaction) => [
        styles.button,
        (pressed || hovered) && { backgroundColor: theme.neutralBg },
        disabled && styles.disabled,
        focused && focusRing(accentColor(theme), -2),
      ]}
    >
      {busy ? (
        <ActivityIndicator size="small" color={theme.textMuted} />
      ) : (
        <Icon name={icon} size={20} color={theme.textMuted} />
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    width: TOKENS.touchTarget,
    height: TOKENS.touchTarget,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: TOKENS.radius.pill,
  },
  disabled: { opacity: 0.45 },
});
