/** What is sold, as a tree: id, name and what lies below. The first level are the roots. */
const TREE: Readonly<Record<string, Readonly<Record<string, readonly string[]>>>> = {
  'Food & drinks': {
    Groceries: ['Rice & flour', 'Cooking oil', 'Sugar & salt'],
    'Fresh produce': ['Fruit', 'Vegetables', 'Potatoes & cassava'],
    'Dairy & eggs': ['Milk', 'Yoghurt', 'Ghee'],
    Restaurants: ['Rolex & snacks', 'Grilled meat', 'Fish dishes'],
  },
  Fashion: {
    Shoes: ['Sandals', 'School shoes', 'Sports shoes'],
    Clothing: ['Dresses', 'Shirts', 'Kitenge'],
  },
  Electronics: {
    Phones: ['Smartphones', 'Feature phones'],
    'Phone accessories': ['Chargers', 'Screen protectors', 'Cases'],
  },
  'Home & garden': {
    Building: ['Cement', 'Paint', 'Iron sheets'],
    Garden: ['Garden furniture', 'Tools'],
  },
  'Pharmacy, health & wellness': {
    'Over-the-counter medicines': ['Pain and fever', 'Allergy'],
  },
  'Beauty & personal care': { 'Oral care': ['Toothpaste', 'Toothbrushes'] },
  'Agricultural supplies': { Seeds: ['Maize seed', 'Bean seed'], 'Farm tools': ['Hoes', 'Pangas'] },
  'Automotive & motorcycle': {
    'Car parts': ['Brake pads', 'Car batteries', 'Oil filters'],
    'Motorcycle parts': ['Chains', 'Helmets'],
  },
};

export interface Category {
  id: string;
  name: string;
  /**
   * Null for a root, else the id of the category directly above.
   */
  parentId: string | null;
}

/** Ids of health categories carry their parent's name: the console tells them by their ids. */
const HEALTH_IDS: Readonly<Record<string, string>> = {
  'Over-the-counter medicines': 'pharmacy-health-wellness--over-the-counter-medicines',
  'Pain and fever': 'over-the-counter-medicines--pain-and-fever',
  Allergy: 'over-the-counter-medicines--allergy',
  'Oral care': 'beauty-personal-care--oral-care',
  Toothpaste: 'oral-care--toothpaste',
  Toothbrushes: 'oral-care--toothbrushes',
};

/**
 * A name in HEALTH_IDS takes its id from there; any other is lowered and each run of other
 * characters becomes one hyphen, so 'Rice & flour' gives 'rice-flour'. The last replace drops a
 * hyphen left by a closing sign. The branch plays no part, so the same name used twice in the tree
 * would give two categories one id.
 */
const idOf = (name: string) =>
  HEALTH_IDS[name] ??
  name
    .toLowerCase()
    .replace(/[^a-z0-9]+/g, '-')
    .replace(/-$/, '');

/**
 * The parent is passed by name and goes through the same idOf, so parentId equals the id on the
 * parent's own entry, special ids included: 'Toothpaste' under 'Oral care' gets
 * 'oral-care--toothpaste' and the parent 'beauty-personal-care--oral-care'. Without a parent the
 * entry is a root.
 */
const entry = (name: string, parent?: string): Category => ({
  id: idOf(name),
  name,
  parentId: parent ? idOf(parent) : null,
});

/** Parents stand before what lies below them. */
export const CATEGORIES: readonly Category[] = Object.entries(TREE).flatMap(([root, groups]) => [
  entry(root),
  ...Object.entries(groups).flatMap(([group, leaves]) => [
    entry(group, root),
    ...leaves.map((leaf) => entry(leaf, group)),
  ]),
]);
