import { focusRing, type Interaction, Pressable, ThemedText, TOKENS, useTheme } from '@vemora/ui';
import { StyleSheet } from 'react-native';

interface Props {
  onPress: () => void;
  disabled?: boolean;
}

/** Ends the price or the rule on whose line it stands. */
export function EndLink({ onPress, disabled }: Props) {
  const { text } = useTheme();
  return (
    <Pressable
      role="button"
      disabled={disabled}
      hitSlop={12}
      onPress={onPress}
      style={({ focused }: Interaction) => [
        styles.link,
        disabled && styles.disabled,
        focused && focusRing(text),
      ]}
    >
      <ThemedText tone="accent" style={styles.text}>
        End
      </ThemedText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  link: { borderRadius: TOKENS.radius.sm },
  disabled: { opacity: 0.6 },
  text: { textDecorationLine: 'underline' },
});
