/*
 * Shows a number between a minus and a plus control. It keeps no count of its own: a press reports
 * the value plus or minus one through onChange, and the number shown changes only when the parent
 * passes a new value. At the minimum the minus is disabled, or gives way to a remove control if
 * the parent handles removal.
 */
import { StyleSheet, View } from 'react-native';
import { focusRing, type Interaction } from '../components/interaction';
import { Pressable } from '../components/Pressable';
import { ThemedText } from '../components/Text';
import { Icon } from '../icons/Icon';
import type { IconName } from '../icons/iconNames';
import { useTheme } from '../theme/ThemeProvider';
import { TOKENS } from '../theme/tokens';

export interface QuantityStepperProps {
  value: number;
  onChange: (value: number) => void;
  min?: number;
  /**
   * Left out, there is no upper limit.
   */
  max?: number;
  /** What is counted, for screen readers. */
  itemLabel?: string;
  disabled?: boolean;
  /** Makes the decrease control remove the item at the minimum, instead of being off there. */
  onBelowMin?: () => void;
  testID?: string;
  valueTestID?: string;
}

export function QuantityStepper({
  value,
  onChange,
  min = 1,
  max,
  itemLabel,
  disabled = false,
  onBelowMin,
  testID,
  valueTestID,
}: QuantityStepperProps) {
  const { border } = useTheme();
  // Also true below the minimum: a value of 0 with a minimum of 1 cannot be lowered further. The
  // check against the maximum treats values above it in the same way.
  const atMin = value <= min;
  const atMax = max !== undefined && value >= max;
  // With the label Rice this gives "Remove Rice" and "Quantity 1 of Rice"; without one, just
  // "Remove" and "Quantity 1".
  const named = (text: string, link = ' ') => (itemLabel ? text + link + itemLabel : text);
  return (
    <View testID={testID} style={[styles.stepper, { borderColor: border }]}>
      {atMin && onBelowMin ? (
        <Control icon="trash" label={named('Remove')} disabled={disabled} onPress={onBelowMin} />
      ) : (
        <Control
          icon="minus"
          label="Decrease quantity"
          repeats
          disabled={disabled || atMin}
          onPress={() => onChange(value - 1)}
        />
      )}
      <ThemedText
        variant="numeric"
        aria-live="polite"
        aria-label={named(`Quantity ${value}`, ' of ')}
        testID={valueTestID}
        style={styles.value}
      >
        {value}
      </ThemedText>
      <Control
        icon="plus"
        label="Increase quantity"
        repeats
        disabled={disabled || atMax}
        onPress={() => onChange(value + 1)}
      />
    </View>
  );
}

interface ControlProps {
  icon: IconName;
  label: string;
  disabled: boolean;
  /**
   * Set for minus and plus but left out for the remove control, which is meant for a single press.
   */
  repeats?: boolean;
  onPress: () => void;
}

/**
 * Later styles win over earlier ones, so the states are layered on the base: a tint while pressed
 * or hovered, then the fading when disabled, then the focus ring.
 */
function Control({ icon, label, disabled, repeats, onPress }: ControlProps) {
  const theme = useTheme();
  return (
    <Pressable
      role="button"
      aria-label={label}
      disabled={disabled}
      repeats={repeats}
      onPress={onPress}
      style={({ pressed, hovered, focused }: Interaction) => [
        styles.control,
        (pressed || hovered) && { backgroundColor: theme.neutralBg },
        disabled && styles.disabled,
        focused && focusRing(theme.text, -2),
      ]}
    >
      <Icon name={icon} size={18} />
    </Pressable>
  );
}

/**
 * The value's minimum width helps to keep the plus control in place when the number gains a digit,
 * as from 9 to 10.
 */
const styles = StyleSheet.create({
  stepper: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    borderWidth: 1,
    borderRadius: TOKENS.radius.pill,
  },
  value: { minWidth: 28, textAlign: 'center' },
  control: {
    width: TOKENS.touchTarget,
    height: TOKENS.touchTarget,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: TOKENS.radius.pill,
  },
  disabled: { opacity: 0.4 },
});
