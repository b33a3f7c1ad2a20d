import { ChoiceChips } from '../../account/authScreen/ChoiceChips';
import type { CompanyPlace, OnboardingFormOptions } from '../../account/onboardingRecords';
import { Button } from '../../components/Button';
import { ThemedText } from '../../components/Text';
import { TextInput } from '../../components/TextInput';
import { Divider, Row, Stack } from '../../layout/Arrange';
import { ContactLines } from '../../onboarding/contacts/ContactLines';
import { contactCallsOf } from '../../onboarding/contacts/placeContacts';
import { listed, textField } from '../../onboarding/form/boundFields';
import { type FormFields, string } from '../../onboarding/form/formValues';
import { PayoutFields } from '../../onboarding/payout/PayoutFields';
import { GpsFields } from '../../onboarding/place/GpsFields';
import { LocationFields } from '../../onboarding/place/LocationFields';
import type { CompanyCalls } from './companyCalls';

const CONTACT_MODES = [
  { value: 'SAME', label: 'Same as partner contacts' },
  { value: 'DIFFERENT', label: 'Different' },
];

interface Props extends FormFields, CompanyCalls {
  /** Counted from 0. */
  index: number;
  options: OnboardingFormOptions;
  /** What the service holds of it beside the form. */
  saved: CompanyPlace | undefined;
  /** Whether each place is paid by itself. */
  hasOwnAccount: boolean;
  /** Missing where the company can't do without it. */
  onRemove?: () => void;
}

/** One place of a merchant company. */
export function MerchantPlaceFields({
  index,
  options,
  saved,
  hasOwnAccount,
  onRemove,
  values,
  set,
  ...calls
}: Props) {
  const form = { values, set };
  const testID = `co-merchant-${index}`;
  const name = string(values.tradeName);
  const key = string(values.key);
  const modes = options.merchantContactModes ?? CONTACT_MODES;
  return (
    <Stack gap={3} testID={testID}>
      <Divider />
      <Row justify="space-between">
        <ThemedText variant="subheading" style={{ flexShrink: 1 }}>
          {`Merchant ${index + 1}${name && ` - ${name}`}`}
        </ThemedText>
        {onRemove && (
          <Button
            size="sm"
            variant="secondary"
            accessibilityLabel={`Remove merchant ${index + 1}`}
            onPress={onRemove}
            testID={`${testID}-remove`}
          >
            Remove
          </Button>
        )}
      </Row>
      <TextInput
        label="Location name"
        {...textField(form, 'tradeName')}
        testID={`${testID}-name`}
      />
      <LocationFields {...form} options={options} testID={`${testID}-loc`} />
      <TextInput
        label="How to find you (optional)"
        {...textField(form, 'address')}
        testID={`${testID}-address`}
      />
      <GpsFields {...form} what="merchant" testID={`${testID}-gps`} />
      <ChoiceChips
        label="Location contact details"
        options={modes}
        value={listed(modes, values.contactMode)}
        onChange={(mode) => set('contactMode', mode)}
        testID={`${testID}-contact-mode`}
      />
      {values.contactMode === 'DIFFERENT' &&
        (key ? (
          <ContactLines
            {...form}
            label="Merchant"
            emailKey="merchantEmail"
            whatsappKey="merchantWhatsapp"
            contacts={saved?.contacts}
            {...contactCallsOf(calls, key)}
            testID={testID}
          />
        ) : (
          <ThemedText variant="bodySmall" tone="muted">
            Save first, then verify this merchant's contacts.
          </ThemedText>
        ))}
      {hasOwnAccount &&
        (key ? (
          <PayoutFields
            required
            accounts={saved?.payoutAccounts ?? []}
            onAdd={(account) => calls.addPayout(account, key)}
            onRemove={calls.removePayout}
            testID={`${testID}-payout`}
          />
        ) : (
          <ThemedText variant="bodySmall" tone="muted">
            Save first, then add this merchant's payout account.
          </ThemedText>
        ))}
    </Stack>
  );
}
