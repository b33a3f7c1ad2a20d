import type { ContactState, OnboardingApplication } from '../../../account/onboardingRecords';
import { isSavedContact } from '../../contacts/sameContact';
import { string } from '../../form/formValues';
import type { MerchantRegistrationDraft, RegistrationLocation } from './draft';

type State = ContactState | null | undefined;

export const isProved = (state: State, email: unknown): boolean =>
  isSavedContact('EMAIL', state, string(email)) && state.verified;

/** The owner proved the account's own address when registering. */
const ofAccount = ({ accountEmail }: OnboardingApplication): State =>
  accountEmail ? { value: accountEmail, verified: true } : undefined;

/** What is known of the business's address: the first that proves it, or else what was saved of it. */
export function businessEmail(
  { companyEmail }: MerchantRegistrationDraft,
  application: OnboardingApplication,
): State {
  const saved = application.contacts?.email;
  return [saved, ofAccount(application)].find((state) => isProved(state, companyEmail)) ?? saved;
}

/** What is known of a place's own address. The business's proves it only while the business uses that one. */
export function placeEmail(
  { key, merchantEmail }: RegistrationLocation,
  draft: MerchantRegistrationDraft,
  application: OnboardingApplication,
): State {
  const saved = application.company?.merchants.find((place) => place.key === key)?.contacts?.email;
  const ofBusiness = draft.contactMode === 'DIFFERENT' ? application.contacts?.email : undefined;
  const states = [saved, ofBusiness, ofAccount(application)];
  return states.find((state) => isProved(state, merchantEmail)) ?? saved;
}
