import { type Ref, useContext, useState } from 'react';
import {
  TextInput as PlatformTextInput,
  type StyleProp,
  type TextInputProps,
  type TextStyle,
} from 'react-native';
import { PageScrollContext } from '../../layout/pageScroll';

export interface GrowingEntryProps extends Omit<TextInputProps, 'style' | 'multiline' | 'value'> {
  ref?: Ref<PlatformTextInput>;
  value: string;
  minHeight: number;
  maxHeight: number;
  textStyle: StyleProp<TextStyle>;
}

/** A text entry that is as high as its text, within limits. Its return key sends. */
export function GrowingEntry({
  value,
  minHeight,
  maxHeight,
  textStyle,
  ...entry
}: GrowingEntryProps) {
  const page = useContext(PageScrollContext);
  const [isFull, setFull] = useState(false);
  return (
    <PlatformTextInput
      {...entry}
      value={value}
      multiline
      // An iPhone shows it above its keyboard by scrolling what is nearest: that must be the page, where one scrolls.
      scrollEnabled={!page || isFull}
      onLayout={({ nativeEvent }) => setFull(nativeEvent.layout.height > maxHeight - 1)}
      submitBehavior="submit"
      returnKeyType="send"
      // A long placeholder would make an empty entry higher.
      style={[
        textStyle,
        { flexGrow: 1, flexShrink: 1, minHeight, maxHeight: value ? maxHeight : minHeight },
      ]}
    />
  );
}
