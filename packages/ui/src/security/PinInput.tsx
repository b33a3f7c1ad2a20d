import type { Ref } from 'react';
import type { TextInput as PlatformTextInput, StyleProp, TextStyle } from 'react-native';
import { TextInput } from '../components/TextInput';
import { maskedEntry } from '../platform/maskedEntry';
import { sanitizePin } from './sanitizePin';

export interface PinInputProps {
  ref?: Ref<PlatformTextInput>;
  value: string;
  /** Given digits only, at most as many as fit. */
  onChange: (digits: string) => void;
  /** The enter key, where the keyboard has one. */
  onSubmit?: () => void;
  label?: string;
  /** The most digits that it takes. */
  length?: number;
  /** Hides the digits, for a secret that the person knows by heart. */
  masked?: boolean;
  error?: string;
  autoFocus?: boolean;
  id?: string;
  testID?: string;
  style?: StyleProp<TextStyle>;
}

export const PinInput = ({
  ref,
  value,
  onChange,
  onSubmit,
  label = '4-digit PIN',
  length = 4,
  masked = false,
  error,
  autoFocus,
  id,
  testID = id,
  style,
}: PinInputProps) => (
  <TextInput
    ref={ref}
    autoFocus={autoFocus}
    label={label}
    id={id}
    testID={testID}
    keyboardType="number-pad"
    autoComplete="off"
    value={value}
    error={error}
    onChangeText={(text) => onChange(sanitizePin(text, length))}
    onSubmitEditing={onSubmit}
    // What was refused is typed again.
    blurOnSubmit={false}
    {...(masked && maskedEntry)}
    style={[masked && maskedEntry.style, style]}
  />
);
