import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { accentColor } from '../components/accent';
import { focusRing, type Interaction } from '../components/interaction';
import { Pressable } from '../components/Pressable';
import { TextOrElement, ThemedText } from '../components/Text';
import { Icon } from '../icons/Icon';
import type { IconName } from '../icons/iconNames';
import { useTheme } from '../theme/ThemeProvider';
import { tintBackground } from '../theme/themes';
import { TOKENS } from '../theme/tokens';

export interface ChoiceCardProps {
  label: string;
  /** Under the label: a text or an element. */
  hint?: ReactNode;
  /** At the end, such as an amount: a text or an element. */
  trailing?: ReactNode;
  icon?: IconName;
  selected?: boolean;
  onPress?: () => void;
  disabled?: boolean;
  testID?: string;
  style?: StyleProp<ViewStyle>;
}

/** One of several answers to choose from. */
export function ChoiceCard({
  label,
  hint,
  trailing,
  icon,
  selected = false,
  onPress,
  disabled = false,
  testID,
  style,
}: ChoiceCardProps) {
  const theme = useTheme();
  const accent = accentColor(theme);
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      aria-selected={selected}
      // What browsers announce of a button.
      aria-pressed={selected}
      disabled={disabled}
      onPress={onPress}
      testID={testID}
      style={({ pressed, hovered, focused }: Interaction) => [
        styles.card,
        selected
          ? {
              borderColor: accent,
              backgroundColor: tintBackground(theme.primaryAction, theme, 10),
            }
          : {
              borderColor: theme.border,
              backgroundColor: pressed || hovered ? theme.neutralBg : theme.surface,
            },
        selected && styles.selected,
        disabled && styles.disabled,
        focused && focusRing(accent),
        style,
      ]}
    >
      <View
        style={[
          styles.dot,
          { borderColor: selected ? accent : theme.textMuted },
          selected && { backgroundColor: accent },
        ]}
      >
        {selected && <Icon name="check" size={12} color={theme.surface} />}
      </View>
      {icon && <Icon name={icon} size={20} color={theme.textMuted} />}
      <View style={styles.texts}>
        <ThemedText style={styles.label}>{label}</ThemedText>
        {hint && (
          <TextOrElement variant="caption" tone="muted">
            {hint}
          </TextOrElement>
        )}
      </View>
      {trailing && <TextOrElement variant="numeric">{trailing}</TextOrElement>}
    </Pressable>
  );
}

const PADDING = 12;

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 56,
    padding: PADDING,
    borderWidth: 1,
    borderRadius: TOKENS.radius.lg,
  },
  // The thicker border takes its room from the padding, so that nothing moves.
  selected: { borderWidth: 2, padding: PADDING - 1 },
  disabled: { opacity: 0.55 },
  dot: {
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: TOKENS.radius.pill,
  },
  texts: { flex: 1, minWidth: 0 },
  label: { fontWeight: '600' },
});
