import { idsUnder } from './categoryTree';

const HEALTH = 'pharmacy-health-wellness';

/** By the last part of their parent's id. */
const SUBCATEGORIES: Readonly<Record<string, readonly string[]>> = {
  [HEALTH]: [
    'chronic-care',
    'family-planning-sexual-health',
    'first-aid',
    'herbal-and-traditional-remedies',
    'home-test-kits',
    'medical-and-lab-supplies',
    'medical-devices-bp-machines-thermometers',
    'mobility-aids',
    'mother-and-baby-health',
    'over-the-counter-medicines',
    'personal-protection',
    'pharmacy-packages-and-kits',
    'pharmacy-personal-care-and-cosmetics',
    'prescription-medicines',
    'vitamins-supplements',
    'wellness',
  ],
  'chronic-care': [
    'asthma-care-supplies',
    'blood-pressure-care-supplies',
    'diabetes-care-supplies',
  ],
  'family-planning-sexual-health': [
    'condoms',
    'contraceptives-non-prescription',
    'lubricants-and-intimate-health',
    'pregnancy-and-ovulation-tests',
  ],
  'home-test-kits': [
    'blood-sugar-and-cholesterol-tests',
    'hiv-self-tests',
    'malaria-rapid-tests',
    'other-rapid-tests',
  ],
  'medical-and-lab-supplies': ['gloves-syringes-and-consumables', 'lab-and-diagnostic-supplies'],
  'medical-devices-bp-machines-thermometers': [
    'bp-machines',
    'glucometers-and-test-s',
    'nebulizers-and-oxygen',
    'thermometers',
  ],
  'mother-and-baby-health': [
    'baby-medicines-and-care',
    'breastfeeding-health',
    'pregnancy-vitamins-and-care',
  ],
  'over-the-counter-medicines': [
    'allergy',
    'antacids-and-digestive-care',
    'antiseptics-and-wound-care',
    'cough-cold-and-flu',
    'dewormers',
    'eye-and-ear-care',
    'oral-rehydration',
    'pain-and-fever',
  ],
  'pharmacy-packages-and-kits': ['family-medicine-kits', 'travel-health-kits'],
  'pharmacy-personal-care-and-cosmetics': [
    'hair-and-scalp-treatments',
    'medicated-skin-care',
    'oral-and-dental-health',
  ],
  'prescription-medicines': [
    'antibiotics-and-anti-infectives',
    'antimalarials',
    'asthma-and-respiratory',
    'blood-pressure-and-heart',
    'diabetes',
    'eye-and-ear-prescription',
    'hiv-and-chronic-care',
    'hormones-and-prescription-contraceptives',
    'mental-health-and-neurology',
    'pain-and-inflammation-prescription',
    'skin-treatments-prescription',
    'stomach-and-digestive-prescription',
  ],
  wellness: ['immunity', 'sleep-and-stress', 'weight-management'],
  'beauty-personal-care': ['feminine-care', 'oral-care'],
  'oral-care': ['mouthwash', 'toothbrushes', 'toothpaste'],
  'feminine-care': ['intimate-care', 'sanitary-pads', 'tampons-and-menstrual-cups'],
  'workwear-and-uniforms': ['medical-scrubs-and-coats'],
};

/** Whatever lies under one of these in the live tree is a health category. */
export const HEALTH_ROOT_IDS: readonly string[] = [
  HEALTH,
  'beauty-personal-care--oral-care',
  'beauty-personal-care--feminine-care',
  'workwear-and-uniforms--medical-scrubs-and-coats',
];

/** The health categories that the marketplace began with. */
export const HEALTH_CATEGORY_IDS: ReadonlySet<string> = new Set([
  HEALTH,
  ...Object.entries(SUBCATEGORIES).flatMap(([parent, own]) =>
    own.map((name) => `${parent}--${name}`),
  ),
]);

export const knownHealthId = (id: unknown): boolean =>
  typeof id === 'string' && HEALTH_CATEGORY_IDS.has(id);

export const healthProposal = (proposal: {
  category_id?: unknown;
  subcategory_id?: unknown;
}): boolean => knownHealthId(proposal.category_id) || knownHealthId(proposal.subcategory_id);

/** Whether a business applied to sell health goods. */
export function healthApplication(
  data: { activityCategoryIds?: unknown } | null | undefined,
): boolean {
  const chosen = data?.activityCategoryIds;
  if (!chosen || typeof chosen !== 'object' || Array.isArray(chosen)) return false;
  const { RETAIL, WHOLESALE } = chosen as Record<string, unknown>;
  return [RETAIL, WHOLESALE].some((ids) => Array.isArray(ids) && ids.includes(HEALTH));
}

/** The health categories of the live tree, with those that were added since. */
export const liveHealthIds = (categories: Parameters<typeof idsUnder>[0]): Set<string> =>
  idsUnder(categories, HEALTH_ROOT_IDS);

/** What is selected and still shown, so that nothing out of sight is decided along with it. */
export function visibleSelection(selected: readonly string[], visible: Iterable<string>): string[] {
  const shown = new Set(visible);
  return selected.filter((id) => shown.has(id));
}
