import { type ReactNode, type Ref, useId, useLayoutEffect, useRef, useState } from 'react';
import {
  TextInput as PlatformTextInput,
  type TextInputProps as PlatformTextInputProps,
  StyleSheet,
  View,
} from 'react-native';
import { Icon } from '../icons/Icon';
import type { IconName } from '../icons/iconNames';
import { LIVE_WITH_WORDS, useAnnouncement } from '../platform/announce';
import { useTheme } from '../theme/ThemeProvider';
import { tintForeground } from '../theme/themes';
import { TOKENS, TYPE } from '../theme/tokens';
import { accentColor } from './accent';
import { endsInDots } from './endsInDots';
import { clearsOnEscape, entryFrameRing, focusStaysOnEnter, framedEntry } from './interaction';
import { useSendOnEnter } from './SendOnEnter';
import { Text } from './Text';

export interface TextInputProps extends PlatformTextInputProps {
  ref?: Ref<PlatformTextInput>;
  label?: string;
  /** Names the field in tests, unless a `testID` does. */
  id?: string;
  helperText?: string;
  /** What is wrong with the value; stands in place of the helper text. */
  error?: string | null;
  icon?: IconName;
  /** Drawn at the field's end. */
  trailing?: ReactNode;
}

export function TextInput(props: TextInputProps) {
  const { label, id, helperText, error, icon, trailing, editable, style, ...fieldProps } = props;
  const theme = useTheme();
  const [focused, setFocused] = useState(false);
  useAnnouncement(error);
  const generatedId = useId();
  const hintId = `${generatedId}-hint`;

  const own = useRef<PlatformTextInput & Partial<HTMLInputElement>>(null);
  const entry = (fieldProps.ref ?? own) as typeof own;
  const sendOnEnter = useSendOnEnter(editable === false ? undefined : entry);
  const isTyped = useRef(true);
  const { value = '', keyboardType } = fieldProps;
  useLayoutEffect(() => {
    const field = entry.current;
    // A number that comes while somebody is in its field gives way to what they type: 100 and 50 would be 10050.
    if (keyboardType && !isTyped.current && field?.isFocused())
      field.select ? field.select() : field.setSelection(0, value.length);
    isTyped.current = false;
  }, [value, keyboardType, entry]);

  const accent = accentColor(theme);
  const hint = error || helperText;
  const frame = [
    styles.frame,
    {
      backgroundColor: theme.elevated,
      borderColor: error ? theme.alert : focused ? accent : theme.border,
    },
    editable === false && styles.locked,
    focused && entryFrameRing(accent),
  ];
  const text = [styles.text, { color: theme.text }];

  const field = {
    testID: id ?? generatedId,
    accessibilityLabel: label,
    accessibilityHint: hint,
    // Browsers know no hints: there the field refers to the line below it.
    'aria-describedby': hint ? hintId : undefined,
    'aria-invalid': error ? true : undefined,
    placeholderTextColor: theme.textMuted,
    editable,
    // An iPhone shows a field above its keyboard by scrolling what is nearest: that must be the page, not the field.
    scrollEnabled: false,
    onFocus: () => setFocused(true),
    onBlur: () => setFocused(false),
    onChange: () => {
      isTyped.current = true;
    },
    ...focusStaysOnEnter,
    ...(fieldProps.returnKeyType === 'search' &&
      clearsOnEscape(fieldProps.value, () => fieldProps.onChangeText?.(''))),
    ...(!fieldProps.multiline && !fieldProps.onSubmitEditing && sendOnEnter),
    ...fieldProps,
    ref: entry,
  };

  const control =
    icon || trailing ? (
      <View style={[frame, styles.row, style]}>
        {icon && <Icon name={icon} size={18} color={focused ? accent : theme.textMuted} />}
        <PlatformTextInput {...field} style={[text, endsInDots, styles.inner, framedEntry]} />
        {trailing}
      </View>
    ) : (
      <PlatformTextInput
        {...field}
        style={[
          frame,
          text,
          endsInDots,
          styles.alone,
          // For the browser's own ring, which is left where a caller follows the focus itself.
          { outlineColor: accent },
          fieldProps.multiline && styles.multiline,
          style,
        ]}
      />
    );

  // A field that may come to have a hint keeps its place for it: moved, it would lose the focus.
  if (!label && !hint && !('error' in props)) return control;
  return (
    <View style={styles.column}>
      {label && <Text style={[styles.label, { color: theme.text }]}>{label}</Text>}
      {control}
      {error ? (
        <View nativeID={hintId} aria-live={LIVE_WITH_WORDS} style={styles.hint}>
          <Icon name="alert-circle" size={14} color={tintForeground(theme.alert, theme)} />
          <Text style={[styles.hintText, { color: tintForeground(theme.alert, theme) }]}>
            {error}
          </Text>
        </View>
      ) : (
        helperText && (
          <Text nativeID={hintId} style={[styles.hintText, { color: theme.textMuted }]}>
            {helperText}
          </Text>
        )
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 6, width: '100%', flexShrink: 1 },
  label: { fontSize: TYPE.bodySmall.fontSize, lineHeight: 19, fontWeight: '600' },
  frame: {
    minHeight: TOKENS.touchTarget,
    width: '100%',
    // Leaves room for a button in the same row.
    flexShrink: 1,
    borderWidth: 1,
    borderRadius: TOKENS.radius.md,
  },
  locked: { opacity: 0.6 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 12 },
  text: {
    fontFamily: TOKENS.fontFamily,
    fontSize: TYPE.body.fontSize,
    paddingVertical: 10,
  },
  alone: { paddingHorizontal: 12 },
  inner: {
    flex: 1,
    minWidth: 0,
    alignSelf: 'stretch',
    paddingHorizontal: 0,
    borderWidth: 0,
  },
  multiline: { minHeight: 96, textAlignVertical: 'top' },
  hint: { flexDirection: 'row', alignItems: 'flex-start', gap: 4 },
  hintText: { fontSize: TYPE.caption.fontSize, lineHeight: 16, flexShrink: 1 },
});
