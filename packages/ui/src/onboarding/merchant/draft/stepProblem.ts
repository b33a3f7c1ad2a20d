import type {
  OnboardingApplication,
  OnboardingFormOptions,
} from '../../../account/onboardingRecords';
import { normalizeConsumerRegistrationPhone } from '../../../account/registrationRules';
import { string, textOf } from '../../form/formValues';
import { storedPoint } from '../../place/storedPoint';
import { asksArea } from '../restaurantArea';
import { type Activity, activityLabel, rootsFor } from './activities';
import {
  activitiesOf,
  categoryActivitiesOf,
  locationsOf,
  type MerchantRegistrationDraft,
  motorsRolesOf,
  propertyRolesOf,
  type RegistrationLocation,
  restaurantOnly,
  selectionOf,
} from './draft';
import { businessEmail, isProved, placeEmail } from './emails';
import { validHealthBusinessTypes } from './health';
import {
  categoryProblem,
  detailProblem,
  type PLACE_PROBLEM,
  PROBLEM,
  placeProblem,
} from './problems';

interface Checked {
  draft: MerchantRegistrationDraft;
  application: OnboardingApplication;
  options: OnboardingFormOptions;
}

type Problem = string | undefined;

const isFilled = (value: unknown) => string(value).trim().length >= 2;
const isName = (value: unknown) => isFilled(value) && /\p{L}/u.test(string(value));
const isEmail = (value: unknown) => /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(string(value).trim());
const isPhone = (value: unknown) => Boolean(normalizeConsumerRegistrationPhone(string(value)));

function nameProblem({ draft, options }: Checked): Problem {
  const isPerson = draft.ownershipType === 'INDIVIDUAL';
  if (restaurantOnly(draft)) {
    if (!isFilled(draft.tradingName)) return PROBLEM.restaurantName;
    if (isPerson) return isName(draft.legalName) ? undefined : PROBLEM.legalName;
    return isFilled(draft.registeredName) ? undefined : PROBLEM.registeredName;
  }
  if (isPerson) {
    if (!isName(draft.legalName)) return PROBLEM.legalName;
    return isFilled(draft.tradingName) ? undefined : PROBLEM.operatingName;
  }
  const same = draft.tradingSameAsRegistered;
  if (!isFilled(draft.registeredName)) return PROBLEM.registeredName;
  if (typeof same !== 'boolean') return PROBLEM.sameName;
  if (!same && !isFilled(draft.tradingName)) return PROBLEM.tradingName;
  if (!options.businessTypes.some(({ value }) => value === draft.businessType)) {
    return PROBLEM.businessType;
  }
  const lacksWords = draft.businessType === 'OTHER' && !isFilled(draft.businessTypeOther);
  return lacksWords ? PROBLEM.otherBusinessType : undefined;
}

function businessProblem(checked: Checked): Problem {
  const { draft } = checked;
  const activities = activitiesOf(draft);
  const lacks = (activity: Activity, roles: readonly string[]) =>
    activities.includes(activity) && roles.length === 0;
  if (activities.length === 0) return PROBLEM.activity;
  if (lacks('MOTORS', motorsRolesOf(draft))) return PROBLEM.motorsRole;
  if (lacks('PROPERTY', propertyRolesOf(draft))) return PROBLEM.propertyRole;
  if (!['INDIVIDUAL', 'BUSINESS'].includes(string(draft.ownershipType))) return PROBLEM.ownership;
  return nameProblem(checked);
}

function sellingProblem({ draft, options }: Checked): Problem {
  const activities = categoryActivitiesOf(draft);
  const catalogue = options.merchantRegistrationCatalogue;
  if (activities.length === 0) return undefined;
  if (!catalogue) return PROBLEM.catalogue;

  const categories = selectionOf(draft, 'activityCategoryIds');
  const details = selectionOf(draft, 'activityDetailIds');
  const rootsOf = (activity: Activity) => categories[activity] ?? [];

  const lacksRoot = activities.find((activity) => {
    const offered = rootsFor(catalogue, activity).map(({ id }) => id);
    const chosen = rootsOf(activity);
    return chosen.length === 0 || !chosen.every((id) => offered.includes(id));
  });
  if (lacksRoot) return categoryProblem(activityLabel[lacksRoot]);
  if (!validHealthBusinessTypes(draft.healthBusinessTypes, categories)) return PROBLEM.healthTypes;

  const isOffered = (activity: Activity, id: string) => {
    const detail = catalogue.details.find((one) => one.id === id);
    return (
      detail?.b2c === true &&
      rootsOf(activity).includes(detail.rootId) &&
      (activity === 'RETAIL' || detail.specialistActivities?.includes(activity) === true) &&
      [detail.rootId, ...(details[activity] ?? [])].includes(detail.parentId)
    );
  };
  const withLostDetail = activities.find(
    (activity) => !(details[activity] ?? []).every((id) => isOffered(activity, id)),
  );
  return withLostDetail && detailProblem(activityLabel[withLostDetail]);
}

function contactProblem({ draft, application }: Checked): Problem {
  if (draft.contactMode === 'SAME') {
    return application.accountPhone ? undefined : PROBLEM.noAccountPhone;
  }
  const { companyEmail: email, companyWhatsapp: phone } = draft;
  if (draft.contactMode !== 'DIFFERENT' || !isEmail(email) || !isPhone(phone)) {
    return PROBLEM.contacts;
  }
  return isProved(businessEmail(draft, application), email) ? undefined : PROBLEM.email;
}

const isSame = (id: string, stored: unknown) => textOf(id) === textOf(stored);

const isSupported = (
  { countryId, cityId, wardId }: RegistrationLocation,
  { countries, cities, wards }: OnboardingFormOptions,
): boolean =>
  countries.some(({ id }) => isSame(id, countryId)) &&
  cities.some(
    (city) =>
      isSame(city.id, cityId) &&
      isSame(city.countryId, countryId) &&
      city.merchantSupported !== false,
  ) &&
  wards.some((ward) => isSame(ward.id, wardId) && isSame(ward.cityId, cityId));

/** Where a map point was never set, some devices say that it is off the coast of Africa. */
function isPointConfirmed(place: RegistrationLocation): boolean {
  const point = storedPoint(place);
  const isSet = point && (point.latitude !== 0 || point.longitude !== 0);
  return Boolean(isSet) && place.locationConfirmed === true;
}

function wrongOfPlace(
  place: RegistrationLocation,
  { draft, application, options }: Checked,
): keyof typeof PLACE_PROBLEM | undefined {
  if (!isFilled(place.tradeName)) return 'name';
  // The service finds the area of a restaurant by its point, so the applicant may not be asked for it.
  const isFound = restaurantOnly(draft) && !asksArea(place, application);
  if (isFound && !isPointConfirmed(place)) return 'point';
  if (!isSupported(place, options)) return 'area';
  if (!isPointConfirmed(place)) return 'point';
  if (place.contactMode === 'SAME') return undefined;
  const { merchantEmail: email, merchantWhatsapp: phone } = place;
  if (place.contactMode !== 'DIFFERENT' || !isEmail(email) || !isPhone(phone)) return 'contacts';
  return isProved(placeEmail(place, draft, application), email) ? undefined : 'email';
}

function locationProblem(checked: Checked): Problem {
  const contacts = contactProblem(checked);
  if (contacts) return contacts;
  const [place, ...others] = locationsOf(checked.draft);
  if (!place || others.length > 0) return PROBLEM.onePlace;
  const wrong = wrongOfPlace(place, checked);
  return wrong && placeProblem(0, wrong);
}

function payoutProblem({ draft, application: { company } }: Checked): Problem {
  const shared = company?.sharedPayoutAccounts.length ?? 0;
  const places = company?.merchants ?? [];
  if (draft.payoutArrangement === 'SHARED') {
    const hasSeparate = places.some(({ payoutAccounts }) => payoutAccounts.length > 0);
    return shared === 1 && !hasSeparate ? undefined : PROBLEM.sharedPayout;
  }
  if (draft.payoutArrangement !== 'PER_MERCHANT') return PROBLEM.payoutArrangement;
  const hasEach = locationsOf(draft).every(
    ({ key }) => places.find((place) => place.key === key)?.payoutAccounts.length === 1,
  );
  return company && shared === 0 && hasEach ? undefined : PROBLEM.placePayout;
}

function paperProblem({ application }: Checked): Problem {
  const { requiredDocuments, documents, agreements } = application;
  const isThere = (kind: string) =>
    documents?.some((document) => document.kind === kind && document.reviewStatus !== 'REJECTED');
  if (requiredDocuments?.some(({ kind, optional }) => !optional && !isThere(kind))) {
    return PROBLEM.certificate;
  }
  const accepted = agreements?.length && agreements.every((agreement) => agreement.accepted);
  return accepted ? undefined : PROBLEM.agreement;
}

const CHECKS = [businessProblem, sellingProblem, locationProblem, payoutProblem, paperProblem];

/** The first thing that keeps a registration from leaving a step, in the words that the applicant reads. */
export const stepProblem = (
  step: number,
  draft: MerchantRegistrationDraft,
  application: OnboardingApplication,
  options: OnboardingFormOptions,
): Problem => CHECKS[step - 1]?.({ draft, application, options });
