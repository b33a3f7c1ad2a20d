/*
 * Gives categories, their rules and their requested details some variety, and lists records from
 * before the present tree. The tables are joined by category id, such as 'food-drinks', which has
 * to be spelled as the tree builds it. Entries are partial: they state just what a category has of
 * its own, and NO_RULES is the full set of rules that a partial entry can be laid over.
 */
import type { CatalogueNode } from '../../../operations-app/api/catalogue/catalogue';
import type { OldRecord } from '../../../operations-app/api/catalogue/catalogueHealth';
import type {
  CategoryDetail,
  OwnRules,
} from '../../../operations-app/api/catalogue/catalogueRules';

/**
 * The fields of a node that a seed may set. NODE_SEEDS makes them optional as well, so an entry
 * can give channels and leave the status out.
 */
type Kept = Pick<CatalogueNode, 'status' | 'channels' | 'description' | 'aliases'>;

/** What categories have of their own; the others are on sale in shops and wholesale. */
export const NODE_SEEDS: Readonly<Record<string, Partial<Kept>>> = {
  electronics: { channels: ['B2C', 'B2B', 'C2C'] },
  phones: { channels: ['B2C', 'B2B', 'C2C'], description: 'New and used phones' },
  smartphones: { channels: ['B2C', 'C2C'], aliases: ['Android phones', 'Touch phones'] },
  'feature-phones': { channels: ['B2C', 'C2C'], aliases: ['Kabiriti'], status: 'HIDDEN' },
  fashion: { channels: ['B2C', 'B2B', 'C2C'] },
  clothing: { channels: ['B2C', 'C2C'] },
  kitenge: { channels: ['B2C', 'B2B'], status: 'DRAFT' },
  'garden-furniture': { channels: ['B2C'], status: 'ARCHIVED' },
  restaurants: { channels: ['B2C'] },
};

/** What people sell to each other. */
export const PERSONAL_LISTINGS: Readonly<Record<string, number>> = {
  smartphones: 14,
  'feature-phones': 5,
  dresses: 9,
  shirts: 3,
};

/**
 * Null and false differ: return_eligible null means that the category doesn't say, while false is
 * an answer. A spread copies this object but shares its variant_dimensions array, so replace that
 * list and don't push to it.
 */
export const NO_RULES: OwnRules = {
  return_classification: null,
  return_eligible: null,
  refurbished_allowed: null,
  requires_included_items: false,
  requires_manufacturing_country: false,
  authenticity_sensitive: false,
  origin_unknown_allowed: false,
  handling_class_id: null,
  variant_dimensions: [],
  slug: null,
  external_codes: null,
};

/**
 * Each entry has its own rules alone. 'phones' doesn't repeat requires_included_items, which
 * stands on 'electronics' above it.
 */
export const RULE_SEEDS: Readonly<Record<string, Partial<OwnRules>>> = {
  'food-drinks': { return_eligible: false, return_classification: 'NON_RETURNABLE' },
  electronics: { refurbished_allowed: true, requires_included_items: true },
  phones: {
    authenticity_sensitive: true,
    requires_manufacturing_country: true,
    variant_dimensions: ['Colour', 'Storage'],
    slug: 'phones',
    external_codes: { google_product_taxonomy_id: '267', gs1_gpc: '10001112', unspsc: '43191501' },
  },
  shoes: { variant_dimensions: ['Size', 'Colour'] },
};

/** Details that sellers are asked for, by the category that asks; the categories below ask too. */
export const DETAIL_SEEDS: Readonly<
  Record<string, Omit<CategoryDetail, 'own' | 'inherited_from'>[]>
> = {
  electronics: [
    {
      attribute_id: 'brand',
      label: 'Brand',
      data_type: 'TEXT',
      required: true,
      channels: ['B2C', 'B2B', 'C2C'],
    },
  ],
  phones: [
    {
      attribute_id: 'storage',
      label: 'Storage',
      data_type: 'TEXT',
      options: ['64 GB', '128 GB', '256 GB'],
      required: true,
      channels: ['B2C', 'C2C'],
    },
  ],
};

/** The groups in which Build shows its goods, each with categories of the tree. */
export const BUILD_GROUPS: Readonly<Record<string, readonly string[]>> = {
  'Cement & concrete': ['cement'],
  'Paint & finishing': ['paint'],
  Roofing: ['iron-sheets'],
  Plumbing: [],
};

/** Categories whose goods nobody finds in Build. */
export const NOT_IN_BUILD = [{ category_id: 'tools', reason: 'UNMAPPED_BUILD_GROUP' }];
/** Goods on sale in a category that is gone. */
export const WITHOUT_PLACE = [{ category_id: 'old-hardware', product_count: 4 }];

/**
 * Makes the id from the name: 'Mobile money kiosks' becomes 'old-mobile-money-kiosks'. A run of
 * anything but letters turns into one hyphen, digits included, so names that differ just in a
 * number would get the same id. The fields in more come last and win over the defaults, which is
 * how a record gets another origin, a note or a target. Target stays null for records that lead
 * nowhere, the unresolved and the deprecated.
 */
const old = (
  name: string,
  outcome: OldRecord['outcome'],
  more: Partial<OldRecord> = {},
): OldRecord => ({
  legacy_id: `old-${name.toLowerCase().replaceAll(/[^a-z]+/g, '-')}`,
  legacy_name: name,
  legacy_origin: 'shops',
  target: null,
  outcome,
  ...more,
});

/** What there was before the present tree. */
export const OLD_RECORDS: readonly OldRecord[] = [
  { ...old('Hardware', 'UNRESOLVED'), legacy_id: 'old-hardware', note: '4 products still in it' },
  old('Mobile money kiosks', 'UNRESOLVED', { legacy_origin: 'personal sales' }),
  old('Handsets', 'UNRESOLVED'),
  old('Video tapes', 'DEPRECATED', { note: 'Nobody sells them' }),
  old('Cold drinks', 'MERGED', { target: { name: 'Groceries' } }),
  old('Footwear', 'RENAMED', { target: { name: 'Shoes' } }),
  ...['Cement', 'Paint', 'Fruit', 'Vegetables', 'Milk', 'Hoes'].map((name) =>
    old(name, 'DIRECT_MAPPING', { target: { name } }),
  ),
];
