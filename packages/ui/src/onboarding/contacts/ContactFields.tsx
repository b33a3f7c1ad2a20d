/*
 * Asks whether a business is reached through its owner's account or through contacts of its own,
 * and stores the answer under `contactMode`. The choice decides what follows: an explanation for
 * SAME, the e-mail and phone lines for DIFFERENT. Those lines write through the same `set`, so the
 * contacts end up in the host's form values beside the mode.
 */
import { ChoiceChips } from '../../account/authScreen/ChoiceChips';
import { ThemedText } from '../../components/Text';
import { Stack } from '../../layout/Arrange';
import { listed } from '../form/boundFields';
import { ContactLines, type ContactLinesProps } from './ContactLines';

const MODES = [
  { value: 'SAME', label: 'Same as my Vemora account' },
  { value: 'DIFFERENT', label: 'Different' },
] as const;

/**
 * ContactLines requires these two, while here they may be left out and get defaults.
 */
interface Props extends Omit<ContactLinesProps, 'label' | 'testID'> {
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
  // As long as this is neither of the two modes, the choice stands alone, with no explanation and
  // no lines.
  const mode = listed(MODES, values.contactMode);
  // Labels begin with the capital form, as in "Business email", while the sentence about the code
  // uses `label` as it was given.
  const Label = label.charAt(0).toUpperCase() + label.slice(1);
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
          <ContactLines
            {...{ values, set, contacts, emailKey, whatsappKey, sendCode, verify, testID }}
            label={Label}
          />
        </>
      )}
    </Stack>
  );
}
