import { TextInput, type TextInputProps } from '@vemora/ui';
import type { Reason } from './useReason';

interface Props extends Omit<TextInputProps, 'value' | 'onChangeText'> {
  of: Reason;
}

export function ReasonField({
  of: { typed, least, change },
  label = least > 1 ? `Reason (at least ${least} characters)` : 'Reason',
  ...field
}: Props) {
  return <TextInput {...field} label={label} value={typed} onChangeText={change} />;
}
