// The marketplace's own rules, who breaks them, and the help with deliveries: what the tools read.

import { apiFetch } from '../../core/client';
import { get, getNow, path } from '../request';

export interface PolicyRule {
  rule_id: string;
  rule_code: string;
  title: string;
  actor_type: string;
  restriction_type?: string | null;
  severity: string;
  allowed_actions: string[];
}

export interface PolicyVersion {
  policy_version_id: string;
  domain: string;
  version: number;
  title: string;
  status: string;
  effective_at?: string | null;
  rules: PolicyRule[];
}

export const listPolicyVersions = () =>
  get<{ versions: PolicyVersion[] }>('/operations/marketplace-trust/policies');

export const getGovernanceAnalytics = () =>
  get('/operations/marketplace-trust/governance-analytics');

export interface ListingReview {
  restriction_id: string;
  merchant_product_id: string;
  rule_code: string;
  outcome: string;
  check_point: string;
  documentation_ref?: string | null;
  review_started_at?: string | null;
}

export const listListingReviews = () =>
  get<{ queue?: ListingReview[] }>('/operations/marketplace-trust/listing-policy');

export interface TermsVersion {
  terms_version_id: string;
  audience: string;
  document_type: string;
  version: number;
  title: string;
  status: string;
  requires_reacceptance: boolean;
  acceptances: number;
  legal_reviewed_by?: string | null;
}

export const listTermsVersions = () =>
  get<{ versions: TermsVersion[]; topics: string[] }>('/operations/marketplace-trust/terms');

export interface CustomerViolation {
  violation_id: string;
  customer_id: string;
  violation_code: string;
  severity: string;
  status: string;
  enforcement_action?: string | null;
  description: string;
}

export interface CustomerAppeal {
  appeal_id: string;
  customer_id: string;
  status: string;
  reason: string;
}

export const listCustomerViolations = () =>
  get<{ violations: CustomerViolation[]; open_appeals: CustomerAppeal[] }>(
    '/operations/marketplace-trust/customer-violations',
  );

export interface DeliveryRestriction {
  restriction_id: string;
  restriction_type: string;
  decision: string;
  /** None for all services. */
  services: string[];
  scope: Record<string, unknown>;
  reason_code: string;
  expires_at?: string | null;
}

export const listDeliveryRestrictions = () =>
  get<{ restrictions: DeliveryRestriction[]; types: string[] }>(
    '/operations/delivery-restrictions',
  );

export const getDeliveryRestrictionAnalytics = () =>
  get('/operations/delivery-restrictions/analytics');

/** Which places of one type are offered for delivery, and what is checked there. */
export interface SecureLocationRule {
  type: string;
  enabled: boolean;
  verification: string;
  requires_named_recipient: boolean;
  requires_ops_approval: boolean;
  /** In UGX. */
  max_order_value?: number | string | null;
}

export const listSecureLocationRules = () =>
  get<SecureLocationRule[]>('/operations/secure-locations/rules', { asWritten: true });

export interface PendingSecureLocation {
  location_id: string;
  type: string;
  name: string;
  address_reference: string;
  authorized_person?: string | null;
}

export const listPendingSecureLocations = () =>
  get<PendingSecureLocation[]>('/operations/secure-locations/pending');

export interface DeliveryHelpRequest {
  request_id: string;
  priority: string;
  request_type: string;
  status: string;
  assigned_team: string;
  response_overdue: boolean;
  order_id: string;
  description: string;
}

export interface DeliveryHelp {
  requests: DeliveryHelpRequest[];
  /** The codes with which a request can be resolved. */
  outcomes: string[];
}

export const listDeliveryHelp = () => get<DeliveryHelp>('/operations/delivery-assistance');

export async function getDeliveryHelp(requestId: string): Promise<DeliveryHelp> {
  const request = await getNow<DeliveryHelpRequest & Pick<DeliveryHelp, 'outcomes'>>(
    path`/operations/delivery-assistance/${requestId}`,
  );
  return { requests: [request], outcomes: request.outcomes };
}

/** Past `get`, which would take it for a single request and add the lists of one. */
export const getDeliveryHelpAnalytics = () =>
  apiFetch('/operations/delivery-assistance/analytics', { asWritten: true });
