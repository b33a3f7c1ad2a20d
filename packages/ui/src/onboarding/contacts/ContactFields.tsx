import { ChoiceChips } from '../../account/authScreen/ChoiceChips';
import type { ApplicationContacts } from '../../account/onboardingRecords';
import { ThemedText } from '../../components/Text';
import { Stack } from '../../layout/Arrange';
import { listed, textField } from '../form/boundFields';
import type { FormFields } from '../form/formValues';
import { ContactLine } from './ContactLine';
import type { ContactCalls } from './contactLineProps';

const MODES = [
  { value: 'SAME', label: 'Same as my Vemora account' },
  { value: 'DIFFERENT', label: 'Different' },
] as const;

interface Props extends FormFields, ContactCalls {
  /** What the service holds of them. */
  contacts?: ApplicationContacts | null;
  emailKey: string;
  whatsappKey: string;
  /** Whose contacts they are: "business", "facility", "partner". */
  label?: string;
  testID?: string;
}

/** How to reach a business: as its owner's account says, or with an address and number of its own. */
export function ContactFields({
  values,
  set,
  contacts,
  emailKey,
  whatsappKey,
  sendCode,
  verify,
  label = 'business',
  testID = 'contacts',
}: Props) {
  const mode = listed(MODES, values.contactMode);
  const Label = label.charAt(0).toUpperCase() + label.slice(1);
  const line = (key: string) => {
    const { value, onChangeText: onChange } = textField({ values, set }, key);
    return { value, onChange, sendCode, verify };
  };
  return (
    <Stack gap={3} testID={testID}>
      <ChoiceChips
        label={`${Label} contact details`}
        options={MODES}
        value={mode}
        onChange={(choice) => set('contactMode', choice)}
        testID={`${testID}-mode`}
      />
      {mode === 'SAME' && (
        <ThemedText variant="bodySmall" tone="muted">
          Your account's email will be used, and its phone number if you added one. If your account
          has no phone number, choose Different and enter the business one.
        </ThemedText>
      )}
      {mode === 'DIFFERENT' && (
        <>
          <ThemedText variant="bodySmall" tone="muted">
            {`We send a six-digit code to the ${label} email (your Vemora account's own email needs no code). The phone number is normalized automatically - no code is sent to it.`}
          </ThemedText>
          <ContactLine
            channel="EMAIL"
            label={`${Label} email`}
            {...line(emailKey)}
            state={contacts?.email}
            testID={`${testID}-email`}
          />
          <ContactLine
            channel="WHATSAPP"
            label={`${Label} phone number`}
            {...line(whatsappKey)}
            state={contacts?.whatsapp}
            testID={`${testID}-whatsapp`}
          />
        </>
      )}
    </Stack>
  );
}
