import {
  focusRing,
  type Interaction,
  Pressable,
  spacing,
  Text,
  TOKENS,
  useTheme,
} from '@vemora/ui';
import { StyleSheet } from 'react-native';

interface Props {
  label: string;
  checked: boolean;
  onToggle: () => void;
  /** What is chosen stands out, as in a choice that is saved; otherwise only its mark tells. */
  filled?: boolean;
  disabled?: boolean;
}

/** Something that can be switched on beside others. */
export function CheckChip({ label, checked, onToggle, filled = false, disabled }: Props) {
  const theme = useTheme();
  const [on, off] = filled ? ['✓', '○'] : ['☑', '☐'];
  const standsOut = filled && checked;
  return (
    <Pressable
      role="checkbox"
      aria-checked={checked}
      aria-label={label}
      disabled={disabled}
      onPress={onToggle}
      style={({ hovered, pressed, focused }: Interaction) => [
        styles.chip,
        { borderColor: theme.border, backgroundColor: theme.elevated },
        (hovered || pressed) && { backgroundColor: theme.neutralBg },
        standsOut && { borderColor: theme.primaryAction, backgroundColor: theme.primaryAction },
        disabled && styles.disabled,
        focused && focusRing(theme.text),
      ]}
    >
      <Text
        style={[
          styles.label,
          { color: standsOut ? theme.onPrimaryAction : theme.text },
          standsOut && styles.chosen,
        ]}
      >
        {`${checked ? on : off} ${label}`}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  chip: {
    justifyContent: 'center',
    minHeight: TOKENS.touchTarget,
    paddingHorizontal: spacing(3),
    borderWidth: 1,
    borderRadius: TOKENS.radius.md,
  },
  label: { fontSize: 14, lineHeight: 18 },
  chosen: { fontWeight: '700' },
  disabled: { opacity: 0.6 },
});
