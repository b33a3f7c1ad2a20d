/*
 * Works out from the form data where each vehicle will drive and which plate is missing first, and
 * stores both on the delivery company, replacing what was there.
 */
import type { OnboardingApplication } from '../account/onboardingRecords';
import { rowsOf, string, strings } from '../onboarding/form/formValues';
import { FORM_OPTIONS } from './formOptions';

/** Notes where a company's vehicles will work, and says what is missing first. */
export function saveVehicles({ data, deliveryCompany }: OnboardingApplication): void {
  if (!deliveryCompany) return;
  const { cities, wards } = FORM_OPTIONS;
  const vehicles = rowsOf(data.vehicles);
  deliveryCompany.vehicles = vehicles.map(({ key, cityId, serviceWardIds }) => {
    const city = cities.find(({ id }) => id === cityId)?.name;
    // Unknown ward ids drop out here; with no ward left the area is null, even if a city was
    // chosen.
    const chosen = wards.filter(({ id }) => strings(serviceWardIds).includes(id));
    const area = chosen.length > 0 ? { city, wards: chosen.map(({ name }) => name) } : null;
    return { key: string(key), area };
  });
  // Gives -1 when no plate is missing; an index of 1 is reported as vehicle 2.
  const plateless = vehicles.findIndex(({ plateNumber }) => !string(plateNumber));
  deliveryCompany.firstProblem =
    plateless < 0 ? null : `enter the plate of vehicle ${plateless + 1}.`;
}
