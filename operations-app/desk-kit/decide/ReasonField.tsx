import { TextInput, type TextInputProps } from '@vemora/ui';
import { tooShort } from '../form/kinds';
import type { Reason } from './useReason';

interface Props extends Omit<TextInputProps, 'value' | 'onChangeText'> {
  of: Reason;
}

export function ReasonField({ of: { typed, least, editable, change }, label, ...field }: Props) {
  return (
    <TextInput
      label={least > 1 ? `Reason (at least ${least} characters)` : 'Reason'}
      {...(label && { label, error: tooShort(typed, least) })}
      editable={editable}
      {...field}
      value={typed}
      onChangeText={change}
    />
  );
}
