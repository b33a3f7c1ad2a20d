import { StyleSheet, View } from 'react-native';
import { spacing } from '../theme/tokens';
import { Button } from './Button';
import type { SelectOption } from './Select';

export interface ChoiceButtonsProps<Value extends string | number> {
  /** What is chosen, in the words of screen readers. */
  label: string;
  options: readonly SelectOption<Value>[];
  /** May match no option. */
  value?: Value | null;
  /** Also called for the option that is already chosen. */
  onValueChange: (value: Value) => void;
  disabled?: boolean;
  /** Keeps the buttons beside each other on a narrow screen too: closer together, or in a scroll view around them. */
  oneLine?: boolean | 'scrolls';
}

/** A choice among a few, all of them in sight. */
export const ChoiceButtons = <Value extends string | number>({
  label,
  options,
  value,
  onValueChange,
  disabled,
  oneLine = false,
}: ChoiceButtonsProps<Value>) => (
  <View
    role="group"
    aria-label={label}
    style={oneLine === 'scrolls' ? styles.scrolling : oneLine ? styles.line : styles.lines}
  >
    {options.map((option) => (
      <Button
        key={option.value}
        size="sm"
        chosen={option.value === value}
        disabled={disabled}
        onPress={() => onValueChange(option.value)}
        style={oneLine === true && styles.narrow}
      >
        {option.label}
      </Button>
    ))}
  </View>
);

const styles = StyleSheet.create({
  // Not wider than the row in which it may stand, so that its buttons go on in a further line.
  lines: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing(2), maxWidth: '100%' },
  scrolling: { flexDirection: 'row', gap: spacing(2) },
  line: { flexDirection: 'row', gap: spacing(1) },
  narrow: { flexGrow: 1, flexShrink: 1, alignSelf: 'stretch', paddingHorizontal: 6 },
});
