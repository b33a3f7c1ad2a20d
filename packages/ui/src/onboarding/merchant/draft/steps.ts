import { activitiesOf, categoryActivitiesOf, type MerchantRegistrationDraft } from './draft';

export const stepTitle = [
  'Your business',
  'Selling categories',
  'Business location',
  'Payout details',
  'Complete registration',
] as const;

const ALL_STEPS = [1, 2, 3, 4, 5];
const WITHOUT_CATEGORIES = [1, 3, 4, 5];

/** The steps that a draft goes through. */
export const stepsFor = (draft: MerchantRegistrationDraft): readonly number[] =>
  activitiesOf(draft).length > 0 && categoryActivitiesOf(draft).length === 0
    ? WITHOUT_CATEGORIES
    : ALL_STEPS;

/** The step at which a draft was left. */
export const stepOf = ({ registrationStep }: MerchantRegistrationDraft): number =>
  ALL_STEPS.find((step) => step === registrationStep) ?? 1;
