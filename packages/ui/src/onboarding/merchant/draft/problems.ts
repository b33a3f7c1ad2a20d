/** What can keep a registration at a step. The screens find a problem's place by its sentence. */
export const PROBLEM = {
  activity: 'Select at least one business activity.',
  motorsRole: 'Select Vehicle Dealer, Vehicle Broker, or both.',
  propertyRole: 'Select Property Agent, Property Developer, or both.',
  ownership: 'Choose Individual or Business.',
  restaurantName: 'Enter your restaurant name.',
  legalName: 'Enter your legal name.',
  operatingName: 'Enter your operating name.',
  registeredName: 'Enter the registered business name.',
  sameName: 'Choose whether the trading name is the same.',
  tradingName: 'Enter the trading name.',
  businessType: 'Choose the business type.',
  otherBusinessType: 'Describe the business type.',

  catalogue: 'The category catalogue is unavailable. Reopen registration to try again.',
  healthTypes: 'Review your health business choices.',

  noAccountPhone: 'Enter business contact details because your account has no phone number.',
  contacts: 'Enter valid business email and phone details.',
  email: 'Verify the business email address.',
  onePlace: 'Keep one business location to continue.',

  sharedPayout: 'Add one shared payout account and remove any separate accounts.',
  placePayout: 'Add a payout account for the business location and remove any shared account.',
  payoutArrangement: 'Choose the payout arrangement.',

  certificate: 'Upload the required certificate.',
  agreement: 'Read and accept the current Merchant Agreement.',
} as const;

export const categoryProblem = (activity: string) =>
  `Choose at least one valid ${activity} category.`;
export const detailProblem = (activity: string) =>
  `Review the ${activity} subcategories; a choice is no longer available.`;

/** What can be wrong with one place of the business. */
export const PLACE_PROBLEM = {
  name: 'enter a location name.',
  area: 'choose a supported country, city and ward.',
  point: 'set and confirm the map location.',
  contacts: 'enter valid contact details.',
  email: 'verify the email address.',
} as const;

/** How every problem of a place begins, or those of one place, counted from 0. */
export const placePrefix = (index?: number) =>
  index === undefined ? 'Location ' : `Location ${index + 1}:`;
export const placeProblem = (index: number, problem: keyof typeof PLACE_PROBLEM) =>
  `${placePrefix(index)} ${PLACE_PROBLEM[problem]}`;
