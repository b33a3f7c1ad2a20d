import { call, type ResendAnswer } from '../account/accountCalls';
import type { ApplicationContacts } from '../account/onboardingRecords';
import { Card } from '../components/Card';
import { ThemedText } from '../components/Text';
import { Stack } from '../layout/Arrange';
import { ContactLine } from '../onboarding/contacts/ContactLine';
import type { ContactCalls } from '../onboarding/contacts/contactLineProps';

interface Props {
  contacts?: ApplicationContacts | null;
  /** What the paths of these contacts begin with. */
  base: string;
  /** Reads the record again. */
  onChanged: () => Promise<unknown>;
}

/** How to reach a partner; each contact is saved by itself. */
export function ContactsCard({ contacts, base, onChanged }: Props) {
  const calls: ContactCalls = {
    sendCode: (channel, value) =>
      call<ResendAnswer>(`${base}/send-code`, { method: 'POST', body: { channel, value } }),
    verify: async (channel, value, code) => {
      await call(`${base}/verify`, { method: 'POST', body: { channel, value, code } });
      await onChanged();
    },
  };
  return (
    <Card>
      <Stack gap={3}>
        <ThemedText variant="heading">Contact details</ThemedText>
        <ThemedText variant="bodySmall" tone="muted">
          Changing these never changes the email you sign in with. A new email is used only after
          the code we send to it is entered; a phone number is normalized automatically (no code).
        </ThemedText>
        <ContactLine
          channel="EMAIL"
          label="Email"
          value={contacts?.email?.value ?? ''}
          state={contacts?.email}
          {...calls}
          testID="profile-email"
        />
        <ContactLine
          channel="WHATSAPP"
          label="Phone number"
          value={contacts?.whatsapp?.value ?? ''}
          state={contacts?.whatsapp}
          {...calls}
          testID="profile-whatsapp"
        />
      </Stack>
    </Card>
  );
}
