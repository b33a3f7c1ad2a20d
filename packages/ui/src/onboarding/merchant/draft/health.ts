import { codesOf, isRecord, known } from './draft';

/** The top category of medicines and health products. */
export const HEALTH_REGISTRATION_ROOT = 'pharmacy-health-wellness';

/** How the applicant may describe a health business, in the order in which it is asked. */
export const HEALTH_BUSINESS_TYPES = {
  PHARMACY: 'Pharmacy or drug shop',
  MEDICAL_SUPPLIES: 'Medical equipment and supplies',
  HEALTH_PRODUCTS: 'Other health products',
} as const;

export type HealthBusinessType = keyof typeof HEALTH_BUSINESS_TYPES;

const holds = (list: unknown, id: string) => Array.isArray(list) && list.includes(id);

/** Whether the chosen categories, by activity, make it the registration of a health business. */
export const hasHealthRegistration = (selection: unknown): boolean =>
  isRecord(selection) &&
  ((Array.isArray(selection.HEALTH) && selection.HEALTH.length > 0) ||
    holds(selection.RETAIL, HEALTH_REGISTRATION_ROOT) ||
    holds(selection.WHOLESALE, HEALTH_REGISTRATION_ROOT));

export const healthBusinessTypes = (value: unknown): HealthBusinessType[] =>
  known(codesOf(HEALTH_BUSINESS_TYPES), value);

/** Whether a stored description has known types, each once, and belongs to a health business. */
export function validHealthBusinessTypes(value: unknown, selection: unknown): boolean {
  if (value === undefined) return true;
  if (!Array.isArray(value) || value.length !== healthBusinessTypes(value).length) return false;
  return value.length === 0 || hasHealthRegistration(selection);
}
