import { get, path, withQuery } from '../request';

/** A part of one: 0.08 for 8%. */
export type Rate = string | number | null;

export interface RetailRate {
  rate: Rate;
  /** "FIXED_VERTICAL" is a fixed rate of its vertical; any other comes from a category's row. */
  source: string;
  vertical?: string | null;
  category?: string | null;
}

export interface EffectiveCommission {
  /** In the city that was asked about. */
  b2c_city: (RetailRate & { scope?: string | null }) | null;
  b2c_global?: RetailRate | null;
  /** The default for all of wholesale has no category. */
  b2b?: { rate: Rate; category_id?: string | null; effective_from: string } | null;
  c2c_personal_sale: Rate;
  commission_bands: { category_id: string; name: string; b2c: Rate }[];
}

export interface MeasurementProfile {
  measurement_id: string;
  /** The category that it is set on. */
  node: string;
  /** Absent where it is for the whole category. */
  profile_key?: string | null;
  label?: string | null;
  version: number;
  weight_kg?: string | number | null;
  length_cm?: string | number | null;
  width_cm?: string | number | null;
  height_cm?: string | number | null;
  source_type?: string | null;
  confidence?: string | null;
}

/** What applies to a category, from wherever it is inherited. */
export interface EffectiveConfiguration {
  /** Names, from the top down to the category. */
  path: string[];
  /** What is not configured. */
  gaps: string[];
  commission: EffectiveCommission;
  shipping_policy: {
    listingMode: string;
    shippingClass?: string | null;
    handlingFlags: string[];
  };
  measurement_profiles: MeasurementProfile[];
  at: string;
}

/** @param cityId Null for what holds in all cities. */
export const getEffectiveConfiguration = (nodeId: string, cityId: string | null) =>
  get<EffectiveConfiguration>(
    withQuery(path`/operations/catalogue/nodes/${nodeId}/effective`, { cityId }),
  );

export interface FoundProduct {
  product_id: string;
  name: string;
  category?: string | null;
  /** Its barcode. */
  gtin?: string | null;
  offers: number;
}

export const searchCatalogueProducts = (search: string) =>
  get<{ items: FoundProduct[] }>(path`/operations/catalogue/products-search?q=${search}`);

/** Whom and what a change of a product would touch. */
export interface ProductImpact {
  product: { name: string };
  offers: {
    live: number;
    b2c_published: number;
    wholesale_offers: number;
    restaurant_dishes: number;
  };
  carts_holding_it: number;
  past_order_items: number;
  variants: number;
  shared_images: number;
  sellers_to_notify: { merchant_product_id: string; name: string; published: boolean }[];
  never_changed: string[];
  after_change: string;
}

export const getProductImpact = (productId: string) =>
  get<ProductImpact>(path`/operations/catalogue/products/${productId}/impact`);
