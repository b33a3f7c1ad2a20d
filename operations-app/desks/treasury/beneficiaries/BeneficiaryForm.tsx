import { Button, Select, TextInput, ThemedText } from '@vemora/ui';
import type { TreasuryBeneficiary } from '../../../api/treasury/treasury';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useBeneficiaryForm } from './useBeneficiaryForm';

const OWNERS = [
  { value: 'COMPANY', label: 'The company' },
  { value: 'DIRECTOR', label: 'A director (designated for corporate transfers)' },
] as const;

interface Props {
  countryId: string;
  /** Left out for a new beneficiary. */
  editing?: TreasuryBeneficiary;
  onDone: () => void;
}

export function BeneficiaryForm({ countryId, editing, onDone }: Props) {
  const { form, save, ready } = useBeneficiaryForm(countryId, editing);
  const send = async () => {
    if (await save.run()) onDone();
  };
  return (
    <SendForm
      of={save}
      label={save.busy ? 'Saving…' : 'Save'}
      ready={Boolean(ready)}
      onSend={send}
      beside={
        <Button variant="secondary" onPress={onDone}>
          Cancel
        </Button>
      }
    >
      <Select label="Account held by" options={OWNERS} {...form.choice('ownershipType')} />
      <TextInput label="Bank name" {...form.field('bankName')} />
      <TextInput
        label="Bank code: the bank's SWIFT/BIC, e.g. SBICUGKX (needed for automated Paytota payouts)"
        autoCapitalize="characters"
        autoCorrect={false}
        {...form.field('bankCode')}
      />
      <TextInput
        label="Account holder name (as the bank holds it)"
        {...form.field('accountHolderName')}
      />
      <TextInput
        label={
          editing ? `Account number (empty = keep ${editing.account_number})` : 'Account number'
        }
        keyboardType="numeric"
        {...form.field('accountNumber')}
      />
      {form.values.ownershipType === 'DIRECTOR' && (
        <TextInput
          label="Why this director account is designated for corporate transfers"
          {...form.field('designationNote')}
        />
      )}
      <TextInput label="Reason for this entry or change" {...form.field('reason')} />
      {editing && (
        <ThemedText variant="caption" tone="muted">
          The current details are kept as history. A transfer already reserved for this beneficiary
          cannot be submitted until you renew its authorization.
        </ThemedText>
      )}
    </SendForm>
  );
}
