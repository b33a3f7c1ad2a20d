import { idsUnder } from './categoryTree';

const CATALOGUE_FOCUSES = ['HEALTH', 'BUILD', 'FARM'] as const;
export type CatalogueFocus = (typeof CATALOGUE_FOCUSES)[number];

export const catalogueFocus = (value: unknown): CatalogueFocus | undefined =>
  CATALOGUE_FOCUSES.find((focus) => focus === value);

const AGRICULTURE = 'agricultural-supplies';

/** The ids of the agricultural tree: categories whose way up to a root passes through its top. */
export const agriculturalIds = (categories: Parameters<typeof idsUnder>[0]): Set<string> =>
  idsUnder(categories, [AGRICULTURE]);

export const agriculturalProposal = (proposal: { category_id?: string | null }): boolean =>
  proposal.category_id === AGRICULTURE;

export const restaurantApplication = (data: { sellingActivities?: unknown }): boolean =>
  Array.isArray(data.sellingActivities) && data.sellingActivities.includes('RESTAURANT');
