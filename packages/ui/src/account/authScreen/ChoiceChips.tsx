import { StyleSheet, View } from 'react-native';
import { InlineAlert } from '../../components/InlineAlert';
import { focusRing, type Interaction, rowStop } from '../../components/interaction';
import { Pressable } from '../../components/Pressable';
import { Text, ThemedText } from '../../components/Text';
import { useTheme } from '../../theme/ThemeProvider';
import { tintBackground, tintForeground } from '../../theme/themes';
import { FONT_SIZE, spacing, TOKENS } from '../../theme/tokens';

interface Props<Value extends string> {
  label: string;
  options: readonly { value: Value; label: string }[];
  value: Value | undefined;
  /** Also called for the chip that is chosen already. */
  onChange: (value: Value) => void;
  error?: string;
  testID?: string;
}

/** A single choice among a few, all of them in sight. */
export function ChoiceChips<Value extends string>({
  label,
  options,
  value,
  onChange,
  error,
  testID = 'choice',
}: Props<Value>) {
  const theme = useTheme();
  const accent = tintForeground(theme.chrome, theme);
  const chosen = {
    borderWidth: 2,
    borderColor: accent,
    backgroundColor: tintBackground(theme.chrome, theme),
  };
  const stop = options.find((option) => option.value === value) ?? options[0];
  const open = { borderWidth: 1, borderColor: theme.border, backgroundColor: theme.elevated };

  return (
    <View role="radiogroup" aria-label={label} style={styles.group}>
      <ThemedText variant="label">{label}</ThemedText>
      <View style={styles.chips}>
        {options.map((option) => {
          const checked = option.value === value;
          return (
            <Pressable
              key={option.value}
              {...rowStop(option === stop)}
              role="radio"
              aria-checked={checked}
              testID={`${testID}-${option.value}`}
              onPress={() => onChange(option.value)}
              style={({ focused }: Interaction) => [
                styles.chip,
                checked ? chosen : open,
                focused && focusRing(accent),
              ]}
            >
              <Text style={[styles.label, { color: theme.text }, checked && styles.chosenLabel]}>
                {option.label}
              </Text>
            </Pressable>
          );
        })}
      </View>
      {error && <InlineAlert tone="alert">{error}</InlineAlert>}
    </View>
  );
}

const styles = StyleSheet.create({
  group: { gap: spacing(2) },
  // Long labels take a line of their own before they wrap.
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing(3) },
  chip: {
    flexGrow: 1,
    maxWidth: '100%',
    minHeight: TOKENS.touchTarget,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: spacing(3),
    paddingVertical: spacing(1),
    borderRadius: TOKENS.radius.md,
  },
  label: { fontSize: FONT_SIZE.body, fontWeight: '500', textAlign: 'center' },
  chosenLabel: { fontWeight: '700' },
});
