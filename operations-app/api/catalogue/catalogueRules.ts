import { getNow, patch, path, put, type StillSo } from '../request';
import type { SalesChannel } from './catalogue';

export type ReturnClass = 'STANDARD' | 'SEALED_ONLY' | 'NON_RETURNABLE' | 'SPECIAL_POLICY';

/** A value that holds in a category, with words on where it comes from. */
interface Effective<Value> {
  value?: Value;
  from: string;
}

interface SellerDuties {
  requires_included_items: boolean;
  requires_manufacturing_country: boolean;
  authenticity_sensitive: boolean;
  origin_unknown_allowed: boolean;
}

/** What a category sets itself. */
export interface OwnRules extends SellerDuties {
  return_classification?: ReturnClass | null;
  /** Null follows the parent, also below. */
  return_eligible?: boolean | null;
  refurbished_allowed?: boolean | null;
  /** Empty follows the parent, also below. */
  handling_class_id?: string | null;
  variant_dimensions: string[];
  slug?: string | null;
  external_codes?: {
    google_product_taxonomy_id?: string | null;
    gs1_gpc?: string | null;
    unspsc?: string | null;
  } | null;
}

interface ChargedOn {
  rate_percent: number | string;
  applies_to: string;
}

export interface ListingRules {
  /** The names from the top down to the category. */
  path: string[];
  own: OwnRules;
  effective: SellerDuties & {
    returnable?: Effective<boolean> | null;
    refurbished_allowed?: Effective<boolean> | null;
    handling_class?: { name: string; from: string } | null;
    variant_dimensions: { value: string[] };
  };
  handling_classes: { class_id: string; name: string }[];
  commission: {
    rule: string;
    b2c: (ChargedOn & { city_id?: string | null })[];
    bands: unknown[];
    b2b: ChargedOn[];
  };
  tax: (ChargedOn & { name: string })[];
  c2c: { applies_to: string; allowed: boolean; high_risk: boolean }[];
}

/** What one press changes; null goes back to what the parent or the default says. */
export interface ListingRuleChange {
  returnClassification?: ReturnClass | null;
  productReturnOverride?: {
    productId: string;
    classification: ReturnClass | null;
    /** Also says how long the seller's money is held. */
    profile?: string | null;
  };
  returnEligible?: boolean | null;
  refurbishedAllowed?: boolean | null;
  requiresIncludedItems?: boolean;
  requiresManufacturingCountry?: boolean;
  authenticitySensitive?: boolean;
  originUnknownAllowed?: boolean;
  handlingClassId?: string | null;
  variantDimensions?: string[];
  slug?: string;
  externalCodes?: { google: string; gs1Gpc: string; unspsc: string };
}

/** A detail that sellers are asked for. */
export interface CategoryDetail {
  attribute_id: string;
  label: string;
  data_type: string;
  options?: string[] | null;
  required: boolean;
  channels: string[];
  /** Set on the category itself. */
  own: boolean;
  inherited_from?: string | null;
}

export type DetailType = 'TEXT' | 'NUMBER' | 'BOOLEAN' | 'MULTI_CHOICE';

export interface SavedDetail {
  categoryId: string;
  /** A detail with the same key is changed. */
  key: string;
  label: string;
  dataType: DetailType;
  unit?: string;
  options?: string[];
  channels: string[];
  /** In B2C. */
  required: boolean;
  requiredB2b: boolean;
  requiredC2c: boolean;
  searchable: boolean;
  filterable: true;
}

export interface NodeChange {
  change_id: string;
  at: string;
  action: string;
  /** Null: the system. */
  by?: string | null;
  reason?: string | null;
  fields: { field: string; before?: unknown; after?: unknown }[];
}

export const getListingRules = (id: string) =>
  getNow<ListingRules>(path`/operations/catalogue/nodes/${id}/policies`);

/** @param version The one that was seen: the service refuses to change a later one. */
export const changeListingRule = (
  id: string,
  change: ListingRuleChange,
  { version, reason }: { version: number; reason: string },
) => patch(path`/operations/catalogue/nodes/${id}`, { ...change, version, reason }, 'versioned');

export const getCategoryDetails = (id: string, channel: SalesChannel) =>
  getNow<{ attributes: CategoryDetail[] }>(
    path`/operations/catalogue/nodes/${id}/attributes?channel=${channel}`,
  );

export const saveCategoryDetail = (detail: SavedDetail, still: StillSo) =>
  put('/operations/category-attributes', detail, still);

export const getNodeHistory = (id: string) =>
  getNow<{ changes: NodeChange[] }>(path`/operations/catalogue/nodes/${id}/history`, {
    asWritten: true,
  });
