import { type Activity, withCategories } from './activities';
import {
  FARM_DEFAULT_NAME,
  individualFarmOnly,
  isOnly,
  locationsOf,
  type MerchantRegistrationDraft,
  motorsRolesOf,
  propertyRolesOf,
  type Selection,
} from './draft';
import { HEALTH_REGISTRATION_ROOT, hasHealthRegistration, healthBusinessTypes } from './health';

const ofActivities = (activities: readonly Activity[], selection: Selection): Selection =>
  Object.fromEntries(activities.map((activity) => [activity, selection[activity] ?? []]));

/** The name that stood in for a farm's makes room for a real one. */
function withoutFarmName(draft: MerchantRegistrationDraft): MerchantRegistrationDraft {
  const released = (name: unknown) => (name === FARM_DEFAULT_NAME ? '' : name);
  return {
    ...draft,
    tradingName: released(draft.tradingName),
    merchants: locationsOf(draft).map((location) => ({
      ...location,
      tradeName: released(location.tradeName),
    })),
  };
}

/** The draft after a change of what the business does and sells. What doesn't belong to it any more goes. */
export function withSelection(
  draft: MerchantRegistrationDraft,
  activities: readonly Activity[],
  categorySelection: Selection,
  detailSelection: Selection,
): MerchantRegistrationDraft {
  const categoryActivities = withCategories(activities);
  const activityCategoryIds = ofActivities(categoryActivities, categorySelection);
  // The one category that matters for selling in bulk: health products need a closer look.
  if (
    activities.includes('WHOLESALE') &&
    categorySelection.WHOLESALE?.includes(HEALTH_REGISTRATION_ROOT)
  ) {
    activityCategoryIds.WHOLESALE = [HEALTH_REGISTRATION_ROOT];
  }

  const isHealth = hasHealthRegistration(activityCategoryIds);
  const describesHealth = isHealth || draft.healthBusinessTypes !== undefined;
  const leavesFarm = individualFarmOnly(draft) && !isOnly(activities, 'FARM');

  return {
    ...(leavesFarm ? withoutFarmName(draft) : draft),
    ...(describesHealth && {
      healthBusinessTypes: isHealth ? healthBusinessTypes(draft.healthBusinessTypes) : [],
    }),
    sellingActivities: [...activities],
    restaurantRegistration: activities.includes('RESTAURANT'),
    motorsRoles: activities.includes('MOTORS') ? motorsRolesOf(draft) : [],
    propertyRoles: activities.includes('PROPERTY') ? propertyRolesOf(draft) : [],
    activityCategoryIds,
    activityDetailIds: ofActivities(categoryActivities, detailSelection),
    businessCategoryIds: [
      ...new Set(categoryActivities.flatMap((activity) => categorySelection[activity] ?? [])),
    ],
  };
}
