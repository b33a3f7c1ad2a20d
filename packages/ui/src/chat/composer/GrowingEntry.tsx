import type { Ref } from 'react';
import {
  TextInput as PlatformTextInput,
  type StyleProp,
  type TextInputProps,
  type TextStyle,
} from 'react-native';

export interface GrowingEntryProps extends Omit<TextInputProps, 'style' | 'multiline' | 'value'> {
  ref?: Ref<PlatformTextInput>;
  value: string;
  minHeight: number;
  maxHeight: number;
  textStyle: StyleProp<TextStyle>;
}

/** A text entry that is as high as its text, within limits. Its return key sends. */
export const GrowingEntry = ({
  value,
  minHeight,
  maxHeight,
  textStyle,
  ...entry
}: GrowingEntryProps) => (
  <PlatformTextInput
    {...entry}
    value={value}
    multiline
    submitBehavior="submit"
    returnKeyType="send"
    // A long placeholder would make an empty entry higher.
    style={[
      textStyle,
      { flexGrow: 1, flexShrink: 1, minHeight, maxHeight: value ? maxHeight : minHeight },
    ]}
  />
);
