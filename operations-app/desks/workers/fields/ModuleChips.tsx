import { focusRing, type Interaction, Row, spacing, Text, TOKENS, useTheme } from '@vemora/ui';
import { Pressable, StyleSheet } from 'react-native';
import type { OperationsModule } from '../../../api/vocabulary';
import { moduleLabel } from '../placement';

interface Props {
  /** Those that aren't among the options stay. */
  value: readonly OperationsModule[];
  options: readonly OperationsModule[];
  onChange: (modules: OperationsModule[]) => void;
}

export const ModuleChips = ({ value, options, onChange }: Props) => (
  <Row wrap gap={2}>
    {options.map((module) => {
      const chosen = value.includes(module);
      return (
        <Chip
          key={module}
          label={moduleLabel(module)}
          chosen={chosen}
          onPress={() =>
            onChange(chosen ? value.filter((one) => one !== module) : [...value, module])
          }
        />
      );
    })}
  </Row>
);

interface ChipProps {
  label: string;
  chosen: boolean;
  onPress: () => void;
}

function Chip({ label, chosen, onPress }: ChipProps) {
  const theme = useTheme();
  return (
    <Pressable
      role="checkbox"
      aria-checked={chosen}
      aria-label={label}
      onPress={onPress}
      style={({ focused }: Interaction) => [
        styles.chip,
        {
          borderColor: chosen ? theme.primaryAction : theme.border,
          backgroundColor: chosen ? theme.primaryAction : theme.elevated,
        },
        focused && focusRing(theme.text),
      ]}
    >
      <Text
        style={[
          styles.label,
          chosen ? [styles.chosen, { color: theme.onPrimaryAction }] : { color: theme.text },
        ]}
      >
        {`${chosen ? '✓' : '○'} ${label}`}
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
});
