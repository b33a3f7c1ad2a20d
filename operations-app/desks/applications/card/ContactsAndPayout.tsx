import { Stack, ThemedText } from '@vemora/ui';
import { accountWords, contactWords } from '../partnerWords';
import type { ApplicationReview } from './useApplicationReview';

interface Props {
  of: ApplicationReview;
  payout: boolean;
}

/** How the partner is reached, and where their money would go. */
export function ContactsAndPayout({ of: { data, detail }, payout }: Props) {
  const { business_contacts: contacts, payout_accounts: accounts } = detail ?? {};
  const paid = payout && accounts;
  if (!contacts && !paid) return null;
  const reached =
    data.contactMode === 'SAME'
      ? "same as the applicant's verified account"
      : contactWords(contacts);
  return (
    <Stack gap={1}>
      {contacts && <ThemedText selectable>{`Contacts: ${reached}`}</ThemedText>}
      {paid && <ThemedText>{`Payout: ${accountWords(paid) || 'none yet'}`}</ThemedText>}
    </Stack>
  );
}
