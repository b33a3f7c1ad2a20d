import type { OnboardingApplication } from '../account/onboardingRecords';
import { type FormValues, rowsOf, string } from '../onboarding/form/formValues';

/** Gives new pickup points their keys, and says what is missing first. */
export function savePickupPoints({ data, facilityCompany }: OnboardingApplication): void {
  if (!facilityCompany) return;
  const rows = rowsOf(data.facilities);
  let made = 0;
  const newKey = (): string => {
    made += 1;
    const key = `point-${made}`;
    return rows.some((row) => row.key === key) ? newKey() : key;
  };
  const points: FormValues[] = rows.map((row) => (row.key ? row : { ...row, key: newKey() }));
  data.facilities = points;
  facilityCompany.facilities = points.map(
    ({ key }) =>
      facilityCompany.facilities.find((facility) => facility.key === key) ?? {
        key: string(key),
        payoutAccounts: [],
      },
  );
  const nameless = points.findIndex(({ facilityName }) => !string(facilityName));
  facilityCompany.firstProblem =
    points.length === 0
      ? 'a pickup point'
      : nameless < 0
        ? null
        : `the name of pickup point ${nameless + 1}`;
}
