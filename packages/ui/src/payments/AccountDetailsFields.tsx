import { InlineAlert } from '../components/InlineAlert';
import { ThemedText } from '../components/Text';
import { TextInput, type TextInputProps } from '../components/TextInput';
import { Stack } from '../layout/Arrange';
import type { AccountDraft } from './accountDraft';
import { PaymentMethodChoice } from './PaymentMethodChoice';

type TextField = Exclude<keyof AccountDraft, 'bank' | 'network'>;

const BANK_FIELDS: readonly (TextInputProps & { name: TextField; label: string })[] = [
  { name: 'bankName', label: 'Bank name' },
  { name: 'bankCode', label: 'Bank code (SWIFT/BIC)', autoCapitalize: 'characters' },
  { name: 'holderName', label: 'Name on the account' },
  { name: 'accountNumber', label: 'Bank account number', keyboardType: 'number-pad' },
  { name: 'accountNumberAgain', label: 'Enter account number again', keyboardType: 'number-pad' },
];

interface DetailsProps {
  draft: AccountDraft;
  onChange: (changes: Partial<AccountDraft>) => void;
  payout: boolean;
  providers: readonly string[];
  busy: boolean;
}

/** Where the money goes: a network with a phone number, or a bank account. */
export function AccountDetailsFields({ draft, onChange, payout, providers, busy }: DetailsProps) {
  const bank = payout && draft.bank;
  return (
    <>
      <ThemedText>{payout ? 'Where should we send your money?' : 'Choose Mobile Money'}</ThemedText>
      <Stack gap={2}>
        {providers.map((network) => (
          <PaymentMethodChoice
            key={network}
            method={network}
            selected={!bank && draft.network === network}
            disabled={busy}
            onPress={() => onChange({ bank: false, network })}
          />
        ))}
        {payout && (
          <PaymentMethodChoice
            method="BANK"
            label="Bank account (where available)"
            selected={bank}
            disabled={busy}
            onPress={() => onChange({ bank: true })}
          />
        )}
      </Stack>
      {bank ? (
        <>
          <ThemedText tone="muted">
            Bank transfers must be enabled by Vemora before you can use a bank account.
          </ThemedText>
          {BANK_FIELDS.map(({ name, ...field }) => (
            <TextInput
              key={name}
              {...field}
              value={draft[name]}
              editable={!busy}
              onChangeText={(text) => onChange({ [name]: text })}
            />
          ))}
        </>
      ) : (
        <>
          {!providers.length && (
            <InlineAlert tone="warning">
              Could not confirm payment methods. Check again.
            </InlineAlert>
          )}
          <TextInput
            label="Phone number"
            keyboardType="phone-pad"
            value={draft.phone}
            editable={!busy}
            onChangeText={(phone) => onChange({ phone })}
            testID="financial-account-msisdn"
          />
        </>
      )}
    </>
  );
}
