import type { OnboardingApplication } from '../../../account/onboardingRecords';
import { string } from '../../form/formValues';
import {
  activitiesOf,
  categoryActivitiesOf,
  locationsOf,
  type MerchantRegistrationDraft,
  motorsRolesOf,
  propertyRolesOf,
  restaurantOnly,
  selectionOf,
} from './draft';
import { nameFromElsewhere, registrationDraft } from './registrationDraft';
import { stepOf } from './steps';
import { withSelection } from './withSelection';

const hasPayoutAccount = ({ company }: OnboardingApplication): boolean =>
  Boolean(
    company?.sharedPayoutAccounts.length ||
      company?.merchants.some(({ payoutAccounts }) => payoutAccounts.length > 0),
  );

/** A restaurant that was registered before restaurants had questions of their own. */
const isOlderRestaurant = (draft: MerchantRegistrationDraft) =>
  restaurantOnly(draft) && draft.restaurantRegistration !== true;

/** Where to go on: not behind a question that has been added, or one that was never answered. */
function stepToReopen(application: OnboardingApplication): number {
  const { data } = application;
  const activities = activitiesOf(data);
  const step = stepOf(data);
  const lacksRole =
    (activities.includes('MOTORS') && motorsRolesOf(data).length === 0) ||
    (activities.includes('PROPERTY') && propertyRolesOf(data).length === 0);
  if (isOlderRestaurant(data) || lacksRole) return 1;
  if (step === 2 && categoryActivitiesOf(data).length === 0) return 3;
  if (step === 5 && restaurantOnly(data) && !hasPayoutAccount(application)) return 4;
  return step;
}

/** The draft to edit, made from the application as it is stored. */
export function initialDraft(application: OnboardingApplication): MerchantRegistrationDraft {
  const { data, accountPhone } = application;
  const merchants = locationsOf(data).map((location) => ({
    ...location,
    contactMode: location.contactMode ?? 'SAME',
  }));
  const draft: MerchantRegistrationDraft = {
    ...data,
    ...(isOlderRestaurant(data) && {
      tradingName: string(data.tradingName) || nameFromElsewhere(data),
    }),
    registrationVersion: 2,
    registrationStep: stepToReopen(application),
    contactMode: data.contactMode ?? (accountPhone ? 'SAME' : 'DIFFERENT'),
    payoutArrangement: string(data.payoutArrangement) || (merchants.length === 1 ? 'SHARED' : ''),
    merchants,
  };
  return registrationDraft(
    withSelection(
      draft,
      activitiesOf(data),
      selectionOf(data, 'activityCategoryIds'),
      selectionOf(data, 'activityDetailIds'),
    ),
    application,
  );
}
