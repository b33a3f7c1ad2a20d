import type {
  ApplicationData,
  MaskedAccount,
  PartnerContacts,
} from '../../api/applications/applications';
import { isMissing } from '../../desk-kit/words';

/** A value of the applicant's form as words. */
export function formText(value: unknown, absent = '-'): string {
  if (isMissing(value)) return absent;
  return typeof value === 'object' ? JSON.stringify(value) : String(value);
}

/** The entries of a list in the applicant's form; whatever else stands there counts as none. */
export const formEntries = (value: unknown): ApplicationData[] =>
  Array.isArray(value) ? value.filter((entry) => entry && typeof entry === 'object') : [];

/** Each channel with its address and whether its owner has proved it. */
export const contactWords = (contacts: PartnerContacts | null | undefined): string =>
  (['email', 'whatsapp'] as const)
    .map((channel) => {
      const contact = contacts?.[channel];
      if (!contact) return `${channel} -`;
      return `${channel} ${contact.value} (${contact.verified ? 'verified' : 'NOT verified'})`;
    })
    .join(' · ');

export const accountWords = (accounts: readonly MaskedAccount[]): string =>
  accounts
    .map(({ accountType, bankName, accountNumberMasked, provider, msisdnMasked }) =>
      (accountType === 'BANK' ? [bankName, accountNumberMasked] : [provider, msisdnMasked])
        .filter(Boolean)
        .join(' '),
    )
    .join(' · ');
