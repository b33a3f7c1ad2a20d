import { useState } from 'react';
import { ChoiceChips } from '../../account/authScreen/ChoiceChips';
import type { Choice, SavedPayoutAccount } from '../../account/onboardingRecords';
import { Button } from '../../components/Button';
import { InlineAlert } from '../../components/InlineAlert';
import { ThemedText } from '../../components/Text';
import { TextInput, type TextInputProps } from '../../components/TextInput';
import { Row, Stack } from '../../layout/Arrange';
import { useOneAtATime } from '../../states/useOneAtATime';
import { textField } from '../form/boundFields';
import { string } from '../form/formValues';
import { useFailureText } from '../form/useFailureText';
import { useValues } from '../form/useValues';
import { BANK, describePayout, type NewPayoutAccount, PAYOUT_METHODS } from './payoutAccounts';

interface Entry extends TextInputProps {
  name: string;
  /** Ends the field's name in tests. */
  part?: string;
}

const BANK_ENTRIES: readonly Entry[] = [
  { name: 'accountHolderName', label: 'Account holder name', part: 'holder' },
  { name: 'bankName', label: 'Bank', part: 'bank' },
  { name: 'bankCode', label: 'Bank SWIFT/BIC', autoCapitalize: 'characters' },
  {
    name: 'accountNumberConfirmation',
    label: 'Confirm bank account number',
    keyboardType: 'number-pad',
  },
  {
    name: 'accountNumber',
    label: 'Bank account number',
    keyboardType: 'number-pad',
    part: 'number',
  },
];

const MOBILE_ENTRIES: readonly Entry[] = [
  {
    name: 'msisdn',
    label: 'Mobile money number',
    placeholder: '07XXXXXXXX',
    keyboardType: 'phone-pad',
    part: 'msisdn',
  },
];

function newAccount(method: string, entries: Record<string, unknown>): NewPayoutAccount {
  const accountHolderName = string(entries.accountHolderName);
  if (method !== BANK) {
    const msisdn = string(entries.msisdn);
    return { accountType: 'MOBILE_MONEY', provider: method, msisdn, accountHolderName };
  }
  return {
    accountType: 'BANK',
    bankName: string(entries.bankName),
    bankCode: string(entries.bankCode),
    accountNumberConfirmation: string(entries.accountNumberConfirmation),
    accountNumber: string(entries.accountNumber),
    accountHolderName,
  };
}

export interface PayoutFieldsProps {
  accounts: readonly SavedPayoutAccount[];
  /** Whether the application can't do without one. */
  required: boolean;
  /** Both settle once the host has the new state, and fail with what the service says. */
  onAdd: (account: NewPayoutAccount) => Promise<unknown>;
  onRemove: (id: string) => Promise<unknown>;
  testID?: string;
  methods?: readonly Choice[];
}

/** The one account that money goes to: shown and removed, or added. */
export function PayoutFields({
  accounts,
  required,
  onAdd,
  onRemove,
  testID = 'payout',
  methods = PAYOUT_METHODS,
}: PayoutFieldsProps) {
  const [method, setMethod] = useState<string>();
  const entries = useValues({});
  const { busy, run } = useOneAtATime();
  const { error, telling } = useFailureText();

  const add = (chosen: string) =>
    telling(async () => {
      await onAdd(newAccount(chosen, entries.values));
      entries.setValues({});
      setMethod(undefined);
    });

  return (
    <Stack gap={3} testID={testID}>
      <ThemedText variant="label">
        {required
          ? 'Payout account (mobile money or bank where enabled)'
          : 'Payout account (optional now; you can add it later under More)'}
      </ThemedText>
      {accounts.map((account) => (
        <Row key={account.id} justify="space-between" testID={`${testID}-row`}>
          <ThemedText style={{ flexShrink: 1 }}>{describePayout(account)}</ThemedText>
          <Button
            size="sm"
            variant="secondary"
            disabled={busy}
            onPress={() => run(() => telling(() => onRemove(account.id)))}
            testID={`${testID}-remove-${account.id}`}
          >
            Remove
          </Button>
        </Row>
      ))}
      {accounts.length > 0 ? (
        <ThemedText variant="bodySmall" tone="muted">
          Vemora pays you into this account. To use another number, remove this one first.
        </ThemedText>
      ) : (
        <>
          <ChoiceChips
            label="Add your payout account"
            options={methods}
            value={method}
            onChange={setMethod}
            testID={`${testID}-method`}
          />
          {method !== undefined && (
            <>
              {(method === BANK ? BANK_ENTRIES : MOBILE_ENTRIES).map(({ name, part, ...field }) => (
                <TextInput
                  key={name}
                  {...field}
                  {...textField(entries, name)}
                  id={part && `${testID}-${part}`}
                />
              ))}
              <Button
                size="sm"
                loading={busy}
                onPress={() => run(() => add(method))}
                testID={`${testID}-add`}
              >
                Add payout account
              </Button>
            </>
          )}
        </>
      )}
      {error && <InlineAlert tone="alert">{error}</InlineAlert>}
    </Stack>
  );
}
