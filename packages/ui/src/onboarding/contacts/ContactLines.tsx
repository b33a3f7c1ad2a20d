import type { ApplicationContacts } from '../../account/onboardingRecords';
import { textField } from '../form/boundFields';
import type { FormFields } from '../form/formValues';
import { ContactLine } from './ContactLine';
import type { ContactCalls } from './contactLineProps';

export interface ContactLinesProps extends FormFields, ContactCalls {
  /** What the service holds of them. */
  contacts?: ApplicationContacts | null;
  emailKey: string;
  whatsappKey: string;
  /** Whose they are, as their labels begin: "Business", "Location". */
  label: string;
  testID: string;
}

/** An e-mail address and a phone number of a form. */
export function ContactLines({
  values,
  set,
  contacts,
  emailKey,
  whatsappKey,
  label,
  sendCode,
  verify,
  testID,
}: ContactLinesProps) {
  const line = (key: string) => {
    const { value, onChangeText: onChange } = textField({ values, set }, key);
    return { value, onChange, sendCode, verify };
  };
  return (
    <>
      <ContactLine
        channel="EMAIL"
        label={`${label} email`}
        {...line(emailKey)}
        state={contacts?.email}
        testID={`${testID}-email`}
      />
      <ContactLine
        channel="WHATSAPP"
        label={`${label} phone number`}
        {...line(whatsappKey)}
        state={contacts?.whatsapp}
        testID={`${testID}-whatsapp`}
      />
    </>
  );
}
