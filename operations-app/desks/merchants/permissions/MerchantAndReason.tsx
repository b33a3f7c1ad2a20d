import { TextInput, type TextInputProps } from '@vemora/ui';

interface Props {
  /** The typed id; absent where the screen was opened for one merchant. */
  merchant?: { label: string; value: string; onChangeText: (id: string) => void };
  /** Its field. */
  reason: TextInputProps;
}

/** Whose permissions are decided, and why. */
export const MerchantAndReason = ({ merchant, reason }: Props) => (
  <>
    {merchant && <TextInput {...merchant} autoCapitalize="none" autoCorrect={false} />}
    <TextInput label="Reason (required, kept in the history)" {...reason} />
  </>
);
