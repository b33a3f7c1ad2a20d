import type { OnboardingApplication } from '../../../account/onboardingRecords';
import { normalizeConsumerRegistrationPhone } from '../../../account/registrationRules';
import { string } from '../../form/formValues';
import {
  businessNameOf,
  FARM_DEFAULT_NAME,
  individualFarmOnly,
  locationsOf,
  type MerchantRegistrationDraft,
  type RegistrationLocation,
  restaurantOnly,
  retailOnly,
} from './draft';

// What the applicant isn't asked, since the shape of the business tells it.

const sharedUnlessChosen = (draft: MerchantRegistrationDraft) =>
  string(draft.payoutArrangement) || 'SHARED';

/** Every place has the business's own name and contacts. */
const placesNamed = (draft: MerchantRegistrationDraft, tradeName: string) =>
  locationsOf(draft).map((location) => ({ ...location, tradeName, contactMode: 'SAME' }));

function farmDraft(
  draft: MerchantRegistrationDraft,
  { data, accountEmail }: OnboardingApplication,
): MerchantRegistrationDraft {
  const lacksEmail = draft.contactMode === 'DIFFERENT' && string(draft.companyEmail) === '';
  return {
    ...draft,
    ...(lacksEmail && accountEmail && { companyEmail: accountEmail }),
    tradingName: FARM_DEFAULT_NAME,
    tradingSameAsRegistered: false,
    // Emptied, it is being typed anew.
    legalName: string(draft.legalName ?? data.legalName),
    payoutArrangement: sharedUnlessChosen(draft),
    merchants: placesNamed(draft, FARM_DEFAULT_NAME),
  };
}

/** What a restaurant without a name of its own goes by. */
export const nameFromElsewhere = (draft: MerchantRegistrationDraft): string =>
  (draft.tradingSameAsRegistered === true && string(draft.registeredName)) ||
  string(locationsOf(draft)[0]?.tradeName);

export function restaurantDraft(
  draft: MerchantRegistrationDraft,
  { accountPhone, accountEmail }: OnboardingApplication,
): MerchantRegistrationDraft {
  if (!restaurantOnly(draft)) return draft;
  const { tradingName } = draft;
  const name = typeof tradingName === 'string' ? tradingName : nameFromElsewhere(draft);
  const phone = normalizeConsumerRegistrationPhone(string(draft.companyWhatsapp));
  return {
    ...draft,
    ...(accountEmail && { companyEmail: accountEmail }),
    ...(phone && { companyWhatsapp: phone }),
    tradingName: name,
    tradingSameAsRegistered: false,
    contactMode: accountPhone && draft.contactMode !== 'DIFFERENT' ? 'SAME' : 'DIFFERENT',
    payoutArrangement: sharedUnlessChosen(draft),
    merchants: placesNamed(draft, name),
  };
}

/** Whether a shop goes by the name of its business. It is found out once, and then remembered. */
function reusesName(
  draft: MerchantRegistrationDraft,
  shop: RegistrationLocation,
  saved: MerchantRegistrationDraft,
): boolean {
  if (typeof draft.retailReuseName === 'boolean') return draft.retailReuseName;
  if (string(shop.tradeName).trim() === '') return true;
  const savedShop = locationsOf(saved).find(({ key }) => key === shop.key);
  return savedShop !== undefined && savedShop.tradeName === businessNameOf(saved);
}

function singleShopDraft(
  draft: MerchantRegistrationDraft,
  shop: RegistrationLocation,
  { data }: OnboardingApplication,
): MerchantRegistrationDraft {
  const retailReuseName = reusesName(draft, shop, data);
  const named = retailReuseName ? { ...shop, tradeName: businessNameOf(draft) } : shop;
  return {
    ...draft,
    retailReuseName,
    payoutArrangement: sharedUnlessChosen(draft),
    merchants: [{ ...named, contactMode: string(shop.contactMode) || 'SAME' }],
  };
}

/** A draft after an edit, with all that follows from the shape of the business. */
export function registrationDraft(
  draft: MerchantRegistrationDraft,
  application: OnboardingApplication,
): MerchantRegistrationDraft {
  if (individualFarmOnly(draft)) return farmDraft(draft, application);
  if (restaurantOnly(draft)) return restaurantDraft(draft, application);
  const [shop, ...others] = locationsOf(draft);
  return retailOnly(draft) && shop && others.length === 0
    ? singleShopDraft(draft, shop, application)
    : draft;
}
