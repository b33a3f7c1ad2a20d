/*
 * Defines what the registration form holds and decides whether it can be sent. The form opens with
 * startingValues, and checkDetails later turns what was typed into normalized details or into
 * messages keyed by field. The same keys serve errors named by the service, which
 * isRegistrationField admits.
 */
import type { AdministrativeUnits } from '../accountApi';
import type { RegistrationDetails } from '../registrationDraft';
import {
  type BirthDateChoice,
  EMPTY_BIRTH_DATE,
  normalizeConsumerRegistrationPhone,
  validateConsumerBirthDate,
  validRegistrationLocation,
} from '../registrationRules';
import type { RegistrationMode } from './registrationModes';

/** What stands in the form. */
export interface RegistrationValues {
  fullName: string;
  dateOfBirth: BirthDateChoice;
  phoneNumber: string;
  /**
   * The key of the region, not the name shown in the chooser.
   */
  region: string;
  administrativeUnitId: string;
  invitationCode: string;
}

export type RegistrationField = keyof RegistrationValues;
export type FieldErrors = Partial<Record<RegistrationField, string>>;

/**
 * Also the list of field names at run time, and the base under a draft: one without an invitation
 * code gets '' for it.
 */
const EMPTY_VALUES: RegistrationValues = {
  fullName: '',
  dateOfBirth: EMPTY_BIRTH_DATE,
  phoneNumber: '',
  region: '',
  administrativeUnitId: '',
  invitationCode: '',
};

/**
 * Only own keys count, so a name such as 'toString' is refused.
 */
export const isRegistrationField = (name: unknown): name is RegistrationField =>
  typeof name === 'string' && Object.hasOwn(EMPTY_VALUES, name);

/**
 * The choosers use numbers without leading zeros: '1998-03-07' becomes year '1998', month '3', day
 * '7'. Left as '03', the month would match no option.
 */
function choiceOf(iso: string): BirthDateChoice {
  const [year = '', month, day] = iso.split('-');
  return { year, month: String(Number(month)), day: String(Number(day)) };
}

/** The form as it opens: with the details of a draft, else with the name that Google knows. */
export const startingValues = (
  googleName: string | null | undefined,
  draft: RegistrationDetails | undefined,
): RegistrationValues =>
  draft
    ? { ...EMPTY_VALUES, ...draft, dateOfBirth: choiceOf(draft.dateOfBirth) }
    : { ...EMPTY_VALUES, fullName: googleName ?? '' };

/** Either the details to send or what is wrong with them, field by field. */
export function checkDetails(
  values: RegistrationValues,
  locations: AdministrativeUnits | undefined,
  mode: RegistrationMode,
): { details: RegistrationDetails } | { errors: FieldErrors } {
  const { region, administrativeUnitId } = values;
  const fullName = mode.readName(values.fullName);
  const birthDate = validateConsumerBirthDate(values.dateOfBirth);
  const phoneNumber = normalizeConsumerRegistrationPhone(values.phoneNumber);
  const invitationCode = values.invitationCode.trim();
  // A strict mode looks the choice up in the loaded lists, with empty lists standing in until they
  // arrive. Otherwise any non-empty choice will do.
  const { validRegion, validUnit } = mode.strictLocations
    ? validRegistrationLocation(
        locations?.regions ?? [],
        locations?.units ?? [],
        region,
        administrativeUnitId,
      )
    : { validRegion: !!region, validUnit: !!administrativeUnitId };

  if (fullName && birthDate.iso && phoneNumber && validRegion && validUnit) {
    const details = {
      fullName,
      dateOfBirth: birthDate.iso,
      phoneNumber,
      region,
      administrativeUnitId,
    };
    // An empty or blank invitation code is left out, not sent as ''.
    return { details: invitationCode ? { ...details, invitationCode } : details };
  }

  // Every check adds its own message, so several mistakes show at once. The invitation code is
  // never faulted here; an error at that field comes from the service.
  const errors: FieldErrors = {};
  if (!fullName) errors.fullName = 'Enter your full name.';
  if (birthDate.error) errors.dateOfBirth = birthDate.error;
  if (!phoneNumber) {
    errors.phoneNumber = 'Enter a valid phone number, for example 0701 234 567.';
  }
  if (!validRegion) errors.region = 'Choose your region.';
  if (!validUnit) errors.administrativeUnitId = 'Choose your district or city.';
  return { errors };
}
