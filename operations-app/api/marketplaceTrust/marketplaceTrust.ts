import { get, path, post, put, type StillSo } from '../request';

export interface MerchantVerification {
  verification_id: string;
  merchant_id: string;
  submitted_at?: string | null;
  merchant: {
    business_name: string;
    registered_business_name?: string | null;
    business_type?: string | null;
    contact_person?: string | null;
    address?: string | null;
    locationWard?: { name?: string | null } | null;
  };
}

/** What a customer asked for and others reported. */
export interface ReportedRequest {
  request_id: string;
  product_name: string;
  category?: { name: string } | null;
  description?: string | null;
  reported_at?: string | null;
  report_reason?: string | null;
}

/** What merchants fill in on their listings. */
export interface CategoryAttribute {
  attribute_id: string;
  /** Null: of every category. */
  category_id?: string | null;
  key: string;
  label: string;
  data_type: string;
  unit?: string | null;
  /** The values that it may have; none for any. */
  options?: string[] | null;
  required: boolean;
  filterable: boolean;
  active: boolean;
}

export interface SavedAttribute {
  categoryId: string | null;
  /** An attribute with the same key is changed. */
  key: string;
  label: string;
  dataType: string;
  unit: string | null;
  options: string[];
  required: boolean;
}

export const listMerchantVerifications = () =>
  get<{ verifications: MerchantVerification[]; rejection_reasons: string[] }>(
    '/operations/marketplace-trust/merchant-verifications',
  );

export const decideMerchantVerification = (
  merchantId: string,
  decision: { decision: 'approve' } | { decision: 'reject'; reasonCode: string },
  still: StillSo,
) =>
  post(
    path`/operations/marketplace-trust/merchant-verifications/${merchantId}/decide`,
    decision,
    still,
  );

export const listReportedRequests = () =>
  get<{ requests: ReportedRequest[] }>('/operations/marketplace-trust/product-requests');

export const moderateProductRequest = (
  requestId: string,
  decision: { decision: 'close'; reason?: string | null } | { decision: 'restore' },
  still: StillSo,
) =>
  post(path`/operations/marketplace-trust/product-requests/${requestId}/moderate`, decision, still);

export const listCategoryAttributes = () =>
  get<{ attributes: CategoryAttribute[] }>('/operations/category-attributes');

export const saveCategoryAttribute = (attribute: SavedAttribute, still: StillSo) =>
  put('/operations/category-attributes', attribute, still);
