const CATALOGUE_FOCUSES = ['HEALTH', 'BUILD', 'FARM'] as const;
export type CatalogueFocus = (typeof CATALOGUE_FOCUSES)[number];

export const catalogueFocus = (value: unknown): CatalogueFocus | undefined =>
  CATALOGUE_FOCUSES.find((focus) => focus === value);

const AGRICULTURE = 'agricultural-supplies';

interface Category {
  id: string;
  /** Null marks a root; a category without the field is none. */
  parent_id?: string | null;
}

/** The ids of the agricultural tree: categories whose way up to a root passes through its top. */
export function agriculturalIds(categories: readonly Category[]): Set<string> {
  const byId = new Map(categories.map((category) => [category.id, category]));
  const belongs = (start: Category): boolean => {
    const walked = new Set<string>();
    let at: Category | undefined = start;
    while (at && !walked.has(at.id)) {
      walked.add(at.id);
      if (at.parent_id === null) return walked.has(AGRICULTURE);
      at = at.parent_id === undefined ? undefined : byId.get(at.parent_id);
    }
    return false;
  };
  return new Set(categories.filter(belongs).map((category) => category.id));
}

export const agriculturalProposal = (proposal: { category_id?: string | null }): boolean =>
  proposal.category_id === AGRICULTURE;

export const restaurantApplication = (data: { sellingActivities?: unknown }): boolean =>
  Array.isArray(data.sellingActivities) && data.sellingActivities.includes('RESTAURANT');
