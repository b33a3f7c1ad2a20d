import type { CatalogueRoot, OnboardingFormOptions } from '../../../account/onboardingRecords';

/** What a business may do. Lists of activities follow this order. */
export const ACTIVITIES = [
  'RETAIL',
  'WHOLESALE',
  'RESTAURANT',
  'MOTORS',
  'PROPERTY',
  'FARM',
  'HEALTH',
  'BUILD',
] as const;

export type Activity = (typeof ACTIVITIES)[number];

export const activityLabel: Readonly<Record<Activity, string>> = {
  RETAIL: 'Retail',
  WHOLESALE: 'Wholesale',
  RESTAURANT: 'Restaurant',
  MOTORS: 'Motors',
  PROPERTY: 'Property',
  FARM: 'Farm',
  HEALTH: 'Health',
  BUILD: 'Build',
};

/** How vehicles are sold, in the order in which it is asked. */
export const motorsRoleLabels = { DEALER: 'Vehicle Dealer', BROKER: 'Vehicle Broker' } as const;
/** How property is sold, in the order in which it is asked. */
export const propertyRoleLabels = {
  AGENT: 'Property Agent',
  DEVELOPER: 'Property Developer',
} as const;

/** The activities for which somebody chooses what they sell. */
const CATEGORY_ACTIVITIES: ReadonlySet<Activity> = new Set(['RETAIL', 'HEALTH', 'BUILD']);

export const withCategories = (activities: readonly Activity[]): Activity[] =>
  activities.filter((activity) => CATEGORY_ACTIVITIES.has(activity));

const isConsumerGoods = (root: CatalogueRoot) => root.vertical === 'GOODS' && root.b2c === true;
const specialist = (activity: Activity) => (root: CatalogueRoot) =>
  isConsumerGoods(root) && root.specialistActivities?.includes(activity) === true;

/** Where something else than the root's vertical decides. */
const OFFERS: Partial<Record<Activity, (root: CatalogueRoot) => boolean>> = {
  RETAIL: isConsumerGoods,
  WHOLESALE: (root) => root.vertical === 'GOODS' && root.b2b === true,
  HEALTH: specialist('HEALTH'),
  BUILD: specialist('BUILD'),
};

type Catalogue = NonNullable<OnboardingFormOptions['merchantRegistrationCatalogue']>;

/** The top categories that an activity may choose from. */
export const rootsFor = ({ roots }: Pick<Catalogue, 'roots'>, activity: Activity) =>
  roots.filter(OFFERS[activity] ?? (({ vertical }) => vertical === activity));
