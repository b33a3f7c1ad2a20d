import { call } from '../account/accountCalls';
import type { ApplicationContacts, OnboardingFormOptions } from '../account/onboardingRecords';
import type { FormValues } from '../onboarding/form/formValues';

/** A merchant's registered details. Fields edit them by their keys. */
export interface MerchantProfile extends FormValues {
  version: number;
  businessName?: string;
  /** Nobody has set the merchant's place yet. */
  locationMissing?: boolean;
  contacts?: ApplicationContacts | null;
}

export const MERCHANT_PROFILE = '/merchants/business-profile';
export const MERCHANT_CONTACTS = `${MERCHANT_PROFILE}/contacts`;

export const readMerchantProfile = () => call<MerchantProfile>(MERCHANT_PROFILE);
export const saveMerchantProfile = (body: FormValues) =>
  call<MerchantProfile>(MERCHANT_PROFILE, { method: 'PATCH', body });

/** What the forms of a merchant begin with. */
export const merchantValues = (profile: MerchantProfile): FormValues => ({
  ...profile,
  locationConfirmed: !profile.locationMissing,
});

export interface MerchantFormProps {
  options: OnboardingFormOptions;
  profile: MerchantProfile;
  /** Takes the profile that a save has answered. */
  onSaved: (profile: MerchantProfile) => void;
  onReload: () => Promise<unknown>;
}
