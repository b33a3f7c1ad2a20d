import {
  focusRing,
  type Interaction,
  Pressable,
  spacing,
  ThemedText,
  TOKENS,
  useTheme,
} from '@vemora/ui';
import { StyleSheet } from 'react-native';

interface Props {
  label: string;
  checked: boolean;
  onToggle: () => void;
}

/** Something that can be switched on beside others. */
export function CheckChip({ label, checked, onToggle }: Props) {
  const theme = useTheme();
  return (
    <Pressable
      role="checkbox"
      aria-checked={checked}
      aria-label={label}
      onPress={onToggle}
      style={({ hovered, pressed, focused }: Interaction) => [
        styles.chip,
        { borderColor: theme.border, backgroundColor: theme.elevated },
        (hovered || pressed) && { backgroundColor: theme.neutralBg },
        focused && focusRing(theme.text),
      ]}
    >
      <ThemedText variant="label">{`${checked ? '☑' : '☐'} ${label}`}</ThemedText>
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
});
