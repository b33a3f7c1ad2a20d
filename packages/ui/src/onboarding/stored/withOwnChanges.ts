import { normalizeConsumerRegistrationPhone } from '../../account/registrationRules';
import { type FormValues, textOf } from '../form/formValues';

// What is changed on two devices at once, or saved without an answer. Only whole values of a form are compared: of a
// list that was changed in both places, this person's stays.

const isBlank = (value: unknown): boolean =>
  value === undefined || value === null || value === '' || (Array.isArray(value) && !value.length);

const keysOf = (...records: object[]) => [...new Set(records.flatMap(Object.keys))];

/** Whether two values are the same to whoever fills in the form: nothing is nothing, in whatever shape. */
export function isSame(one: unknown, other: unknown): boolean {
  if (one === other) return true;
  if (isBlank(one) || isBlank(other)) return isBlank(one) && isBlank(other);
  if (typeof one !== 'object' || typeof other !== 'object' || !one || !other) return false;
  return keysOf(one, other).every((key) =>
    isSame((one as FormValues)[key], (other as FormValues)[key]),
  );
}

/** A text as the service may have tidied it up. */
const tidied = (text: string) =>
  normalizeConsumerRegistrationPhone(text) || text.trim().toLowerCase();

const OWN_CONTACTS = ['companyEmail', 'companyWhatsapp'];

/**
 * The newer values with somebody's own changes over them.
 *
 * @param before what the own changes began with
 */
export function withOwnChanges(before: FormValues, own: FormValues, newer: FormValues): FormValues {
  const isChanged = (side: FormValues, key: string) => !isSame(side[key], before[key]);
  const changed = keysOf(before, own).filter((key) => isChanged(own, key));
  if (changed.length === 0) return newer;
  const merged = { ...newer };
  for (const key of changed) merged[key] = own[key];
  // Whoever typed a contact of the company's own didn't mean "as my account".
  const typed = [own, newer].find((side) =>
    OWN_CONTACTS.some((key) => tidied(textOf(side[key])) !== tidied(textOf(before[key]))),
  );
  if (typed) merged.contactMode = typed.contactMode;
  return merged;
}

/** Whether what is filled in is stored. The service completes what was left empty. */
export function holds(stored: unknown, sent: unknown): boolean {
  if (isBlank(sent)) return true;
  if (typeof stored === 'string' && typeof sent === 'string')
    return tidied(stored) === tidied(sent);
  if (typeof stored !== 'object' || typeof sent !== 'object' || !stored || !sent) {
    return stored === sent;
  }
  if (Array.isArray(sent) && Array.isArray(stored) && sent.length !== stored.length) return false;
  return Object.entries(sent).every(([key, value]) => holds((stored as FormValues)[key], value));
}

/**
 * Whether a save without an answer has gone through: what it changed is stored now. Somebody else may have
 * changed other values since.
 *
 * @param before what the form began with
 */
export const hasArrived = (before: FormValues, sent: FormValues, stored: FormValues): boolean =>
  keysOf(before, sent).every(
    (key) =>
      isSame(sent[key], before[key]) ||
      (!isSame(stored[key], before[key]) && holds(stored[key], sent[key])),
  );
