import { type ReactNode, useRef, useState } from 'react';
import {
  ActivityIndicator,
  StyleSheet,
  type TextInput,
  useWindowDimensions,
  View,
} from 'react-native';
import { accentColor } from '../../components/accent';
import {
  entryFrameRing,
  focusRing,
  type Interaction,
  moveFocus,
} from '../../components/interaction';
import { Pressable } from '../../components/Pressable';
import { Text, textStyle } from '../../components/Text';
import { Icon } from '../../icons/Icon';
import { hasMouse } from '../../platform/hasMouse';
import { useTheme } from '../../theme/ThemeProvider';
import { TOKENS } from '../../theme/tokens';
import { composerLayout } from './composerLayout';
import { GrowingEntry } from './GrowingEntry';

export interface ChatComposerProps {
  /** The text, which the caller keeps; the composer never changes it by itself. */
  value: string;
  onChangeText: (text: string) => void;
  onSend: () => void;
  placeholder?: string;
  /** What screen readers call the field; the placeholder where absent. */
  label?: string;
  sendLabel?: string;
  inputTestID?: string;
  sendTestID?: string;
  /** Something is being sent. */
  busy?: boolean;
  disabled?: boolean;
  /** Keeps the text from being changed. */
  lockInput?: boolean;
  sendBlocked?: boolean;
  /** There is something to send beside the text. */
  canSendEmpty?: boolean;
  maxLength?: number;
  autoFocus?: boolean;
  /** Controls beside the field. */
  leading?: ReactNode;
  /** Larger, for people who are new to this. */
  comfortable?: boolean;
}

export function ChatComposer({
  value,
  onChangeText,
  onSend,
  placeholder,
  label = placeholder,
  sendLabel = 'Send',
  inputTestID,
  sendTestID,
  busy = false,
  disabled = false,
  lockInput = false,
  sendBlocked = false,
  canSendEmpty = false,
  maxLength,
  autoFocus,
  leading,
  comfortable = false,
}: ChatComposerProps) {
  const theme = useTheme();
  const [focused, setFocused] = useState(false);
  const field = useRef<TextInput>(null);
  const { stacked, minHeight, maxHeight } = composerLayout(useWindowDimensions(), comfortable);
  const accent = accentColor(theme);
  const canSend =
    !busy && !disabled && !lockInput && !sendBlocked && (canSendEmpty || value.trim() !== '');

  const wasTyping = useRef(false);
  const send = () => {
    onSend();
    // The next message follows at once. Under a finger the keyboard stays as it was.
    if (hasMouse() || wasTyping.current) moveFocus(field);
  };

  const entry = (
    <GrowingEntry
      ref={field}
      value={value}
      onChangeText={onChangeText}
      onSubmitEditing={() => canSend && onSend()}
      onFocus={() => setFocused(true)}
      onBlur={() => setFocused(false)}
      placeholder={placeholder}
      placeholderTextColor={theme.textMuted}
      accessibilityLabel={label}
      editable={!disabled && !lockInput}
      maxLength={maxLength}
      autoFocus={autoFocus}
      minHeight={minHeight}
      maxHeight={maxHeight}
      testID={inputTestID}
      textStyle={[styles.text, comfortable && styles.comfortableText, { color: theme.text }]}
    />
  );

  const sendColor = canSend ? theme.surface : theme.textMuted;
  const sendButton = (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={sendLabel}
      aria-busy={busy}
      disabled={!canSend}
      onPressIn={() => {
        wasTyping.current = focused;
      }}
      onPress={send}
      testID={sendTestID}
      style={({ pressed, focused: reached }: Interaction) => [
        styles.send,
        { backgroundColor: canSend ? theme.text : theme.neutralBg },
        pressed && styles.pressed,
        reached && focusRing(accent),
      ]}
    >
      {busy ? (
        <ActivityIndicator size="small" color={sendColor} />
      ) : (
        <>
          <Icon name="send" size={18} color={sendColor} />
          <Text style={[textStyle('label'), { color: sendColor }]}>{sendLabel}</Text>
        </>
      )}
    </Pressable>
  );

  return (
    <View
      style={[
        styles.frame,
        { backgroundColor: theme.elevated, borderColor: focused ? accent : theme.border },
        focused && entryFrameRing(accent),
        disabled && styles.disabled,
      ]}
    >
      {stacked && entry}
      <View style={styles.row}>
        {leading}
        {stacked ? <View style={styles.space} /> : entry}
        {sendButton}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { borderWidth: 1, borderRadius: 24, padding: 4 },
  disabled: { opacity: 0.6 },
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: 4 },
  space: { flex: 1 },
  text: {
    fontFamily: TOKENS.fontFamily,
    fontSize: 15,
    lineHeight: 20,
    paddingHorizontal: 12,
    paddingVertical: 10,
  },
  comfortableText: { fontSize: 17, lineHeight: 24 },
  send: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    minWidth: TOKENS.touchTarget,
    minHeight: TOKENS.touchTarget,
    paddingHorizontal: 14,
    borderRadius: TOKENS.radius.pill,
  },
  pressed: { opacity: 0.86 },
});
