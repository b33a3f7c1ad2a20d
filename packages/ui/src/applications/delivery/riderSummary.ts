import type { OnboardingFormOptions } from '../../account/onboardingRecords';
import { type FormValues, string, strings, textOf } from '../../onboarding/form/formValues';

/** What somebody who delivers is about to send, line by line. */
export function riderSummary(
  values: FormValues,
  { vehicleTypes, cities, wards }: Pick<OnboardingFormOptions, 'vehicleTypes' | 'cities' | 'wards'>,
  hasAccount: boolean,
): string[] {
  const vehicle = vehicleTypes.find(({ value }) => value === values.vehicleType);
  const city = cities.find(({ id }) => textOf(id) === textOf(values.cityId));
  const chosen = strings(values.serviceWardIds);
  const areas = wards.filter(({ id }) => chosen.includes(id)).map(({ name }) => name);
  return [
    `Name: ${string(values.legalName) || 'Not entered'}`,
    `Vehicle: ${vehicle?.label ?? 'Not chosen'}`,
    `Plate: ${string(values.plateNumber) || 'Not entered'}`,
    `City: ${city?.name ?? 'Not chosen'}`,
    `Areas: ${areas.join(', ') || 'Not chosen'}`,
    hasAccount ? 'Payment account added' : 'Payment account still needed',
  ];
}
