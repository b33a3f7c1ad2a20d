import { normalizeConsumerRegistrationPhone } from '../../account/registrationRules';
import type { FormValues } from '../form/formValues';
import { isBlank, isSame, withGivenKeys, withOwnChanges } from './withOwnChanges';

/** A text as the service may have tidied it up. */
const tidied = (text: string) =>
  normalizeConsumerRegistrationPhone(text) || text.trim().toLowerCase();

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
export function hasArrived(before: FormValues, sent: FormValues, stored: FormValues): boolean {
  const keyed = withGivenKeys(sent, sent, stored);
  const laid = withOwnChanges(before, keyed, stored);
  // A save that only emptied fields is known by nothing else.
  return isSame(laid, stored) || (!holds(before, keyed) && holds(stored, laid));
}
