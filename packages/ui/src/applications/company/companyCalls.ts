import type { CompanyContactCalls } from '../../onboarding/contacts/placeContacts';
import type { NewPayoutAccount } from '../../onboarding/payout/payoutAccounts';

/**
 * What the fields of a company's application send at once, apart from its form. A key names one of its
 * places; without one the company's own contact or account is meant.
 */
export interface CompanyCalls extends CompanyContactCalls {
  addPayout: (account: NewPayoutAccount, placeKey?: string) => Promise<unknown>;
  removePayout: (accountId: string) => Promise<unknown>;
}
