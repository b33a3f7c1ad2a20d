import { get, path, post, put, type StillSo } from '../request';

export interface AuthenticityCase {
  case_id: string;
  /** CUSTOMER_REPORT or VERIFICATION_REQUEST. */
  kind: string;
  status: string;
  product_name?: string | null;
  merchant_product_id: string;
  listing_blocked: boolean;
  merchant_name?: string | null;
  merchant_id: string;
  brand?: string | null;
  /** What the merchant says about it. */
  merchant_declaration?: string | null;
  /** What the platform found. */
  verification: string;
  created_at: string;
  /** Of customers' reports, like the fields below. */
  reason_code?: string | null;
  note?: string | null;
  order_id?: string | null;
  open_reports_on_listing?: number | null;
  evidence_refs: { type: string; reference: string }[];
}

export type AuthenticityDecision =
  'UNDER_REVIEW' | 'VERIFIED_AUTHENTIC' | 'CLOSED_NOT_CONFIRMED' | 'COUNTERFEIT_CONFIRMED';

export interface TaxRule {
  tax_rule_id: string;
  name: string;
  tax_type: string;
  rate_percent: number | string;
  status: string;
  in_force: boolean;
  /** The tax is part of the price. */
  inclusive: boolean;
  registered_merchants_only: boolean;
  category_id?: string | null;
  effective_from: string;
  effective_to?: string | null;
}

export interface NewTaxRule {
  taxType: string;
  name: string;
  ratePercent: number;
  categoryId?: string;
  effectiveFrom: string;
  effectiveTo?: string;
  inclusive: boolean;
  registeredMerchantsOnly: boolean;
}

export interface PromoCode {
  promotion_id: string;
  code: string;
  name: string;
  /** Where it stands in its life; whether it is switched on says `status`. */
  lifecycle: string;
  status: string;
  merchant_name?: string | null;
  discount_type: string;
  /** Percent, or shillings. */
  value: number | string;
  funding_source: string;
  validity: string;
  usage: { paid_orders: number; discount_given: number | string; remaining: number | null };
}

export interface CategoryRules {
  category_id: string;
  name: string;
  requires_included_items: boolean;
  requires_manufacturing_country: boolean;
  authenticity_sensitive: boolean;
  origin_unknown_allowed: boolean;
  /** Null follows the parent category. */
  refurbished_allowed: boolean | null;
}

export type CategoryRule = Exclude<keyof CategoryRules, 'category_id' | 'name'>;

export const listAuthenticityCases = () =>
  get<{ cases: AuthenticityCase[] }>('/operations/marketplace-trust/authenticity-cases');

export const decideAuthenticityCase = (
  caseId: string,
  decision: AuthenticityDecision,
  note: string,
  still: StillSo,
) =>
  post(
    path`/operations/marketplace-trust/authenticity-cases/${caseId}/decide`,
    { decision, note },
    still,
  );

export const listTaxRules = () =>
  get<{ jurisdiction?: string | null; rules: TaxRule[] }>(
    '/operations/marketplace-trust/tax-rules',
  );

export const draftTaxRule = (rule: NewTaxRule) =>
  post('/operations/marketplace-trust/tax-rules', rule);

export const switchTaxRule = (ruleId: string, status: 'ACTIVE' | 'INACTIVE', still: StillSo) =>
  post(path`/operations/marketplace-trust/tax-rules/${ruleId}/status`, { status }, still);

export const markTaxRegistration = (merchantId: string, registered: boolean) =>
  post(
    path`/operations/marketplace-trust/merchants/${merchantId}/tax-registration`,
    {
      registered,
    },
    'same again',
  );

export const listPromoCodes = () =>
  get<{ promotions: PromoCode[] }>('/operations/marketplace-trust/promotions');

export const switchPromoCode = (
  promotionId: string,
  status: 'ACTIVE' | 'DISABLED',
  still: StillSo,
) => post(path`/operations/marketplace-trust/promotions/${promotionId}/status`, { status }, still);

export const listCategoryRules = () =>
  get<{ categories: CategoryRules[] }>('/operations/marketplace-trust/category-rules');

export const changeCategoryRule = (
  categoryId: string,
  change: Partial<Pick<CategoryRules, CategoryRule>>,
  still: StillSo,
) => put(path`/operations/marketplace-trust/category-rules/${categoryId}`, change, still);
