import { useRef, useState } from 'react';
import {
  TextInput as PlatformTextInput,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { Icon } from '../icons/Icon';
import { useTheme } from '../theme/ThemeProvider';
import { TOKENS, TYPE } from '../theme/tokens';
import { accentColor } from './accent';
import { endsInDots } from './endsInDots';
import {
  clearsOnEscape,
  entryFrameRing,
  focusRing,
  focusStaysOnEnter,
  framedEntry,
  type Interaction,
  moveFocus,
} from './interaction';
import { Pressable } from './Pressable';

export interface SearchFieldProps {
  value: string;
  onChangeText: (text: string) => void;
  /** The keyboard's search key. */
  onSubmit?: () => void;
  /** What screen readers call the field. */
  label: string;
  /** The label where absent. */
  placeholder?: string;
  autoFocus?: boolean;
  testID?: string;
  id?: string;
  style?: StyleProp<ViewStyle>;
}

export function SearchField({
  value,
  onChangeText,
  onSubmit,
  label,
  placeholder = label,
  autoFocus,
  testID,
  id,
  style,
}: SearchFieldProps) {
  const theme = useTheme();
  const [focused, setFocused] = useState(false);
  const entry = useRef<PlatformTextInput>(null);
  const accent = accentColor(theme);

  const clear = () => {
    onChangeText('');
    moveFocus(entry);
  };

  return (
    <View
      style={[
        styles.box,
        { backgroundColor: theme.elevated, borderColor: focused ? accent : theme.border },
        focused && entryFrameRing(accent),
        style,
      ]}
    >
      <Icon name="search" size={18} color={focused ? accent : theme.textMuted} />
      <PlatformTextInput
        ref={entry}
        id={id}
        testID={testID}
        accessibilityLabel={label}
        placeholder={placeholder}
        placeholderTextColor={theme.textMuted}
        value={value}
        onChangeText={onChangeText}
        onSubmitEditing={onSubmit && (() => onSubmit())}
        {...focusStaysOnEnter}
        {...clearsOnEscape(value, clear)}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        autoFocus={autoFocus}
        returnKeyType="search"
        autoCapitalize="none"
        autoCorrect={false}
        style={[styles.entry, framedEntry, endsInDots, { color: theme.text }]}
      />
      {value !== '' && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Clear search"
          hitSlop={4}
          onPress={clear}
          style={({ pressed, hovered, focused: reached }: Interaction) => [
            styles.clear,
            (pressed || hovered) && { backgroundColor: theme.neutralBg },
            reached && focusRing(accent, -2),
          ]}
        >
          <Icon name="close" size={16} color={theme.textMuted} />
        </Pressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    flexGrow: 1,
    flexShrink: 1,
    minWidth: 200,
    // Exactly this high, also in a column, where growing would mean growing taller.
    minHeight: TOKENS.touchTarget,
    maxHeight: TOKENS.touchTarget,
    paddingLeft: 12,
    paddingRight: 4,
    borderWidth: 1,
    borderRadius: TOKENS.radius.md,
  },
  entry: {
    flex: 1,
    minWidth: 0,
    alignSelf: 'stretch',
    padding: 0,
    fontFamily: TOKENS.fontFamily,
    fontSize: TYPE.body.fontSize,
  },
  clear: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: TOKENS.radius.md,
  },
});
