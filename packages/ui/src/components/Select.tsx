import { useId, useRef, useState } from 'react';
import { Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon } from '../icons/Icon';
import type { IconName } from '../icons/iconNames';
import { useTheme } from '../theme/ThemeProvider';
import { TOKENS, TYPE } from '../theme/tokens';
import { accentColor } from './accent';
import { focusRing, type Interaction } from './interaction';
import { Pressable } from './Pressable';
import { SelectSheet } from './SelectSheet';
import { useFormInput } from './SendOnEnter';
import { Text } from './Text';

export interface SelectOption<Value extends string | number = string> {
  /** What the caller stores; unique within one chooser. */
  value: Value;
  label: string;
}

export interface SelectProps<Value extends string | number> {
  options: readonly SelectOption<Value>[];
  /** May match no option; then the placeholder shows. */
  value?: Value | '' | null;
  /** Also called for the option that is already chosen. */
  onValueChange: (value: Value) => void;
  /** A caption above the chooser. */
  label?: string;
  /** Leaves the label to screen readers, where the chosen option says enough. */
  hideLabel?: boolean;
  placeholder?: string;
  /** Adds a search field to the list; a long one has it by itself. */
  searchable?: boolean;
  /** Shown where no option is listed. */
  emptyText?: string;
  disabled?: boolean;
  icon?: IconName;
  id?: string;
  testID?: string;
  style?: StyleProp<ViewStyle>;
}

/** More options than a month has days are searched. */
const LONG_LIST = 31;
const NO_MATCH = 'Nothing matches that search.';

export function Select<Value extends string | number>({
  options,
  value,
  onValueChange,
  label,
  hideLabel = false,
  placeholder = 'Select…',
  searchable,
  emptyText = NO_MATCH,
  disabled = false,
  icon,
  id,
  testID,
  style,
}: SelectProps<Value>) {
  const theme = useTheme();
  const [open, setOpen] = useState(false);
  const control = useRef<View>(null);
  // Phones put their keyboard on fields only.
  useFormInput(disabled ? undefined : control, Platform.OS === 'web');
  const generatedId = useId();
  const identifier = testID ?? id ?? generatedId;
  const valueId = `${generatedId}-value`;

  const accent = accentColor(theme);
  const isLong = searchable === undefined && options.length > LONG_LIST;
  const chosen = options.find((option) => option.value === value);
  const shown = chosen?.label ?? placeholder;

  const trigger = (
    <Pressable
      ref={control}
      accessibilityRole="button"
      accessibilityLabel={label ?? shown}
      accessibilityValue={{ text: shown }}
      // Browsers know no value of a button: there it refers to the text inside.
      aria-describedby={label ? valueId : undefined}
      aria-expanded={open}
      disabled={disabled}
      onPress={() => setOpen(true)}
      testID={identifier}
      style={({ hovered, focused }: Interaction) => [
        styles.trigger,
        {
          backgroundColor: disabled ? theme.neutralBg : theme.elevated,
          borderColor: open ? accent : theme.border,
        },
        hovered && !disabled && !open && { borderColor: theme.textMuted },
        disabled && styles.disabled,
        focused && focusRing(accent, 1),
        style,
      ]}
    >
      {icon && <Icon name={icon} size={18} color={theme.textMuted} />}
      <Text
        nativeID={valueId}
        style={[styles.value, { color: chosen ? theme.text : theme.textMuted }]}
      >
        {shown}
      </Text>
      <Icon name="chevron-down" size={18} color={theme.textMuted} />
    </Pressable>
  );

  const sheet = open && (
    <SelectSheet
      identifier={identifier}
      label={label}
      options={options}
      chosen={chosen}
      searchable={searchable || isLong}
      // Its own words say why there is nothing to choose.
      emptyText={isLong ? NO_MATCH : emptyText}
      disabled={disabled}
      onChoose={(option) => {
        onValueChange(option.value);
        setOpen(false);
      }}
      onClose={() => setOpen(false)}
    />
  );

  if (!label || hideLabel) {
    return (
      <>
        {trigger}
        {sheet}
      </>
    );
  }
  return (
    <View style={styles.column}>
      <Text style={[styles.label, { color: theme.textMuted }]}>{label}</Text>
      {trigger}
      {sheet}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 6, width: '100%', flexShrink: 1 },
  label: { fontSize: TYPE.bodySmall.fontSize, lineHeight: 19, fontWeight: '600' },
  trigger: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: TOKENS.touchTarget,
    width: '100%',
    // Leaves room for a button in the same row.
    flexShrink: 1,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderWidth: 1,
    borderRadius: TOKENS.radius.md,
  },
  disabled: { opacity: 0.6 },
  value: { flex: 1, minWidth: 0, fontSize: TYPE.body.fontSize, lineHeight: 22 },
});
