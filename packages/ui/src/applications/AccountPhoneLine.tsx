import { ThemedText } from '../components/Text';

/** Which phone number of the account an application uses. */
export const AccountPhoneLine = ({ phone }: { phone: string | null | undefined }) => (
  <ThemedText variant="bodySmall" tone="muted" testID="account-phone">
    {phone
      ? `Your account phone: ${phone}. Vemora uses it for this application - you do not need to enter it again. Change it in your account settings.`
      : 'Your Vemora account has no phone number yet. Add one in your account settings, or enter a contact number below.'}
  </ThemedText>
);
