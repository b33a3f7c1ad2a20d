import {
  TextInput as PlatformTextInput,
  StyleSheet,
  type TextInputKeyPressEvent,
  type TextInputSubmitEditingEvent,
  View,
} from 'react-native';
import { framedEntry } from '../../components/interaction';
import { Text } from '../../components/Text';
import type { GrowingEntryProps } from './GrowingEntry';

export type { GrowingEntryProps } from './GrowingEntry';

/** Half of the text may still be in the making, as with Chinese; Enter then ends only that. */
const isBeingComposed = (event: KeyboardEvent) => event.isComposing || event.keyCode === 229;

/**
 * Browsers don't let a text area grow with its text. Here the same text, unseen, gives the height, and
 * the entry lies over it. Enter sends, and with Shift it begins a line.
 */
export function GrowingEntry({
  value,
  minHeight,
  maxHeight,
  textStyle,
  onSubmitEditing,
  ...entry
}: GrowingEntryProps) {
  const onKeyPress = (event: TextInputKeyPressEvent) => {
    const key = event.nativeEvent as unknown as KeyboardEvent;
    if (key.key !== 'Enter' || key.shiftKey || isBeingComposed(key)) return;
    event.preventDefault();
    onSubmitEditing?.(event as unknown as TextInputSubmitEditingEvent);
  };
  return (
    <View style={[styles.box, { minHeight, maxHeight }]}>
      <Text aria-hidden style={[textStyle, styles.measure]}>
        {/* A last empty line counts only with something on it. */}
        {`${value}\u200b`}
      </Text>
      <PlatformTextInput
        {...entry}
        value={value}
        multiline
        onKeyPress={onKeyPress}
        style={[textStyle, StyleSheet.absoluteFill, styles.entry, framedEntry]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flexGrow: 1, flexShrink: 1, minWidth: 0, overflow: 'hidden' },
  measure: { visibility: 'hidden' } as object,
  entry: { width: '100%', height: '100%' },
});
