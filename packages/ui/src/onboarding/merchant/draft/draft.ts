import { type FormValues, string, strings } from '../../form/formValues';
import {
  ACTIVITIES,
  type Activity,
  motorsRoleLabels,
  propertyRoleLabels,
  withCategories,
} from './activities';

/**
 * A merchant's registration as the account service stores it, in an application's `data`. What a key holds
 * may be of any type, so it is read through the functions below; keys that they don't know are kept.
 */
export type MerchantRegistrationDraft = FormValues;

/** A place of the business, with its own values. The service gives it its key. */
export type RegistrationLocation = FormValues & { key: string };

/** Ids that were chosen, by activity. */
export type Selection = Partial<Record<Activity, string[]>>;

/** The name of an individual who sells nothing but farm produce, and so needs no shop name. */
export const FARM_DEFAULT_NAME = 'Farm seller';

export const isRecord = (value: unknown): value is FormValues =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** The known codes that a stored list holds, in the order of the table. */
export function known<Code extends string>(codes: readonly Code[], stored: unknown): Code[] {
  const held = strings(stored);
  return codes.filter((code) => held.includes(code));
}

export const codesOf = <Code extends string>(table: Readonly<Record<Code, string>>) =>
  Object.keys(table) as Code[];

export const activitiesOf = (draft: MerchantRegistrationDraft): Activity[] =>
  known(ACTIVITIES, draft.sellingActivities);

/** Those for which the applicant chooses what the business sells. */
export const categoryActivitiesOf = (draft: MerchantRegistrationDraft) =>
  withCategories(activitiesOf(draft));

export const motorsRolesOf = (draft: MerchantRegistrationDraft) =>
  known(codesOf(motorsRoleLabels), draft.motorsRoles);

export const propertyRolesOf = (draft: MerchantRegistrationDraft) =>
  known(codesOf(propertyRoleLabels), draft.propertyRoles);

export const isOnly = (activities: readonly Activity[], activity: Activity): boolean =>
  activities.length === 1 && activities[0] === activity;

export const restaurantOnly = (draft: MerchantRegistrationDraft): boolean =>
  isOnly(activitiesOf(draft), 'RESTAURANT');

export const retailOnly = (draft: MerchantRegistrationDraft): boolean =>
  isOnly(activitiesOf(draft), 'RETAIL');

export const individualFarmOnly = (draft: MerchantRegistrationDraft): boolean =>
  draft.ownershipType === 'INDIVIDUAL' && isOnly(activitiesOf(draft), 'FARM');

export const locationsOf = ({ merchants }: MerchantRegistrationDraft): RegistrationLocation[] =>
  Array.isArray(merchants) ? (merchants.filter(isRecord) as RegistrationLocation[]) : [];

/** What was chosen for each activity; nothing for any, where no such choice is stored. */
export function selectionOf(
  draft: MerchantRegistrationDraft,
  field: 'activityCategoryIds' | 'activityDetailIds',
): Selection {
  const stored = draft[field];
  if (!isRecord(stored)) return {};
  return Object.fromEntries(ACTIVITIES.map((activity) => [activity, strings(stored[activity])]));
}

/** The name under which a business trades. */
export const businessNameOf = (draft: MerchantRegistrationDraft): string =>
  string(
    draft.ownershipType === 'BUSINESS' && draft.tradingSameAsRegistered === true
      ? draft.registeredName
      : draft.tradingName,
  );
