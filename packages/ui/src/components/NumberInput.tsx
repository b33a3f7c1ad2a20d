import { TextInput, type TextInputProps } from './TextInput';

/** A text field for amounts and counts: always with the keypad for decimal numbers. */
export function NumberInput(props: TextInputProps) {
  return <TextInput {...props} keyboardType="decimal-pad" />;
}
