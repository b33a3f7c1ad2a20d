import type { AdministrativeUnits } from './accountApi';
import { ageFrom, calendarDate } from './authScreen/dateOfBirth';

type Units = AdministrativeUnits['units'];
type Regions = AdministrativeUnits['regions'];

/** A birth date as it is chosen: day and month without leading zeros. */
export interface BirthDateChoice {
  day: string;
  month: string;
  year: string;
}

export const EMPTY_BIRTH_DATE: BirthDateChoice = { day: '', month: '', year: '' };

export const MONTH_NAMES = [
  'January',
  'February',
  'March',
  'April',
  'May',
  'June',
  'July',
  'August',
  'September',
  'October',
  'November',
  'December',
] as const;

const LEAST_AGE = 18;
const GREATEST_AGE = 120;

export const singleSpaced = (text: string): string => text.trim().replace(/\s+/g, ' ');

/** The name with single spaces, or nothing when it can't be one. */
export function normalizeConsumerFullName(text: string): string | undefined {
  const name = singleSpaced(text);
  return name.length >= 2 && name.length <= 100 && /\p{L}/u.test(name) ? name : undefined;
}

/** How people write their number, and what it is in international form. The first that fits counts. */
const PHONE_FORMS: readonly (readonly [written: RegExp, international: string])[] = [
  [/^0(\d{9})$/, '+256$1'],
  [/^(256\d{9})$/, '+$1'],
  [/^00(\d{8,15})$/, '+$1'],
];

/** The phone number as "+" and digits, or nothing when it can't be one. Uganda's may leave out the country. */
export function normalizeConsumerRegistrationPhone(text: string): string | undefined {
  const written = text.replace(/[\s()-]/g, '');
  const form = PHONE_FORMS.find(([pattern]) => pattern.test(written));
  const phone = form ? written.replace(...form) : written;
  const valid = phone.startsWith('+256') ? /^\+256[1-9]\d{8}$/ : /^\+[1-9]\d{7,14}$/;
  return valid.test(phone) ? phone : undefined;
}

export type BirthDateCheck =
  { iso: string; error?: undefined } | { iso?: undefined; error: string };

export function validateConsumerBirthDate(
  { day, month, year }: BirthDateChoice,
  now = new Date(),
): BirthDateCheck {
  if (!day || !month || !year) return { error: 'Choose your day, month and year of birth.' };

  const written = /^\d{1,2}$/.test(day) && /^\d{1,2}$/.test(month) && /^\d{4}$/.test(year);
  const iso = written ? calendarDate(Number(year), Number(month), Number(day)) : undefined;
  if (!iso || Date.parse(iso) > now.getTime() || ageFrom(iso, now) > GREATEST_AGE) {
    return { error: 'Choose a valid date of birth.' };
  }
  if (ageFrom(iso, now) < LEAST_AGE) {
    return { error: 'You must be 18 or older to create a Vemora account.' };
  }
  return { iso };
}

/** The years to choose from, newest first: everybody's who may still be alive. */
export const birthDateYears = (now = new Date()): string[] =>
  Array.from({ length: GREATEST_AGE + 2 }, (_, back) => String(now.getUTCFullYear() - back));

/** The districts and cities of a region. The guided form names districts as such and sorts them. */
export function registrationUnitOptions(units: Units, region: string, guided: boolean) {
  if (!region) return [];
  const options = units
    .filter((unit) => unit.region === region)
    .map(({ unitId, name, type }) => ({
      value: unitId,
      label: type === 'CITY' ? `${name} City` : guided ? `${name} District` : name,
    }));
  return guided ? options.sort((one, other) => one.label.localeCompare(other.label)) : options;
}

export function validRegistrationLocation(
  regions: Regions,
  units: Units,
  region: string,
  unitId: string,
): { validRegion: boolean; validUnit: boolean } {
  const validRegion = !!region && regions.some((known) => known.region === region);
  const validUnit =
    validRegion &&
    !!unitId &&
    units.some((unit) => unit.unitId === unitId && unit.region === region);
  return { validRegion, validUnit };
}
