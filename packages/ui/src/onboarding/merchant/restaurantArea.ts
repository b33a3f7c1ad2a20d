import type { OnboardingApplication } from '../../account/onboardingRecords';
import { textOf } from '../form/formValues';
import { storedPoint } from '../place/storedPoint';
import { locationsOf, type RegistrationLocation } from './draft/draft';

/**
 * Whether the applicant must say in which area a restaurant is. The service finds that out by its point, so it
 * is asked only once it couldn't, or while an area that was found waits for a new confirmation.
 */
export function asksArea(place: RegistrationLocation, { data }: OnboardingApplication): boolean {
  const hasArea = textOf(place.wardId) !== '';
  const isUnfound = locationsOf(data).some(
    (saved) =>
      saved.key === place.key &&
      textOf(saved.latitude) === textOf(place.latitude) &&
      textOf(saved.longitude) === textOf(place.longitude) &&
      saved.locationConfirmed === true &&
      textOf(saved.wardId) === '',
  );
  if (storedPoint(place) && !hasArea && (place.restaurantAreaFallback === true || isUnfound)) {
    return true;
  }
  return place.locationConfirmed !== true && textOf(place.cityId) !== '';
}
