// What merchants ask for their listings, the values that variants may have, and how well categories are stocked.

import { get, path } from '../request';

const ROOT = '/operations/marketplace-trust';

export interface ListingAppeal {
  appeal_id: string;
  /** The review can be started while it is "APPEAL_SUBMITTED". */
  status: string;
  submitted_at: string;
  explanation: string;
  correction_note?: string | null;
  merchant_product_id: string;
  merchantProduct?: {
    product?: { name?: string | null } | null;
    merchant?: { business_name?: string | null } | null;
  } | null;
  /** The rejection that the merchant appeals against. */
  restriction?: {
    decision_reason_code?: string | null;
    merchant_message?: string | null;
    /** Never shown to the merchant. */
    review_note?: string | null;
  } | null;
}

export const listListingAppeals = () =>
  get<{ appeals: ListingAppeal[] }>(`${ROOT}/listing-appeals`);

export interface ListingAppealDetail {
  required_evidence: string;
  evidence: Record<string, unknown>;
  validation: Record<string, unknown>;
  history: { created_at: string; kind: string }[];
}

export const getListingAppeal = (appealId: string) =>
  get<ListingAppealDetail>(path`/operations/marketplace-trust/listing-appeals/${appealId}`);

export interface VariantValue {
  value_id: string;
  dimension: string;
  size_system?: string | null;
  label: string;
  /** Nothing for every category. */
  category_id?: string | null;
  product_id?: string | null;
  aliases: string[];
  active: boolean;
}

export const listVariantValues = () => get<{ values: VariantValue[] }>(`${ROOT}/variant-values`);

export interface CategoryRequest {
  suggestion_id: string;
  /** "NEW_CATEGORY"; anything else moves a product. */
  suggestion_type: string;
  requested_name?: string | null;
  /** The parent of the new category, or where the product goes. */
  suggestedCategory?: { name: string } | null;
  product?: { name: string } | null;
  rationale: string;
}

export const listCategoryRequests = () =>
  get<{ requests: CategoryRequest[] }>(`${ROOT}/category-requests`);

export const getListingAnalytics = () => get<Record<string, unknown>>(`${ROOT}/listing-analytics`);

export interface CoveredCategory {
  name: string;
  parent_id?: string | null;
  live_offers: number;
  merchants: number;
  shown_in_browse: boolean;
  completeness_percent?: Partial<
    Record<'photo' | 'brand' | 'pack_size' | 'description', number | null>
  > | null;
}

export const getCategoryCoverage = () =>
  get<{ note?: string | null; categories: CoveredCategory[] }>(`${ROOT}/category-coverage`);
