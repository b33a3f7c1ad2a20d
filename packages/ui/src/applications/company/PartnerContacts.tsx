import type { ComponentProps } from 'react';
import { ContactFields } from '../../onboarding/contacts/ContactFields';

interface Props
  extends Omit<
    ComponentProps<typeof ContactFields>,
    'label' | 'emailKey' | 'whatsappKey' | 'testID'
  > {
  /** Begins the fields' names in tests. */
  prefix: string;
}

/** How to reach a company itself, whatever it does. */
export const PartnerContacts = ({ prefix, ...fields }: Props) => (
  <ContactFields
    {...fields}
    label="partner"
    emailKey="companyEmail"
    whatsappKey="companyWhatsapp"
    testID={`${prefix}-contacts`}
  />
);
