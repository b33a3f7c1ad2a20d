// What staff decide on the accounts of single customers, and the rules on who must be verified.

import { get, path, post, put, type StillSo, withQuery } from '../request';

export interface CustomerSummary {
  id: string;
  display_name: string;
  ward: string;
  city: string;
  /** The last digits of the phone number; may be empty. */
  phone_ending: string;
  /** SUSPENDED, or anything else. */
  status: string;
}

export interface CustomerSearch {
  customers: CustomerSummary[];
  /** More customers match than these. */
  more: boolean;
}

export const searchCustomers = (term: string) =>
  get<CustomerSearch>(path`/operations/marketplace-trust/customer-search?q=${term}`);

export interface Restriction {
  restriction_id: string;
  customer_id: string;
  customer: { display_name: string; status: string };
  reason_code: string;
  created_at: string;
  expires_at?: string | null;
  /** The customer has asked for a review. */
  review_requested_at?: string | null;
  internal_note?: string | null;
}

export interface RestrictionsPage {
  restrictions: Restriction[];
  reason_codes: string[];
  required_actions: string[];
}

export interface Verification {
  verification_id: string;
  customer_id: string;
  customer: { display_name: string };
  type: string;
  status: string;
  attempts: number;
  submitted_at?: string | null;
  updated_at?: string | null;
}

export interface VerificationRule {
  /** What the customer wants to do. */
  action: string;
  verification_type: string;
  enabled: boolean;
}

export interface VerificationsPage {
  verifications: Verification[];
  failure_categories: string[];
  policy: VerificationRule[];
  /** Everything that customers can do. */
  actions: string[];
}

/** What each list of customer records answers. */
export interface CustomerRecords {
  restrictions: RestrictionsPage;
  verifications: VerificationsPage;
}

export interface CustomerRecordsAsked {
  limit: number;
  offset: number;
  status?: string;
  customerId?: string;
}

export const listCustomerRecords = <List extends keyof CustomerRecords>(
  list: List,
  { limit, offset, status, customerId }: CustomerRecordsAsked,
) =>
  get<CustomerRecords[keyof CustomerRecords]>(
    withQuery(path`/operations/marketplace-trust/${list}?limit=${limit}&offset=${offset}`, {
      status,
      customerId,
    }),
  ) as Promise<CustomerRecords[List]>;

export const reinstateCustomer = (customerId: string, still: StillSo) =>
  post(path`/operations/marketplace-trust/customers/${customerId}/reinstate`, {}, still);

export interface NewRestriction {
  reasonCode: string;
  /** Null asks nothing of the customer. */
  requiredAction: string | null;
  /** A day, "YYYY-MM-DD"; null for no end. */
  expiresAt: string | null;
  internalNote: string | null;
}

export const restrictCustomer = (
  customerId: string,
  restriction: NewRestriction,
  _still: StillSo,
) => post(path`/operations/marketplace-trust/customers/${customerId}/restrictions`, restriction);

export const requestVerification = (customerId: string, type: string) =>
  post(path`/operations/marketplace-trust/customers/${customerId}/verifications`, { type });

export const liftRestriction = (restrictionId: string, note: string, still: StillSo) =>
  post(path`/operations/marketplace-trust/restrictions/${restrictionId}/resolve`, { note }, still);

/** Turns a restriction into the suspension of the whole account. */
export const escalateRestriction = (restrictionId: string, note: string, still: StillSo) =>
  post(path`/operations/marketplace-trust/restrictions/${restrictionId}/escalate`, { note }, still);

export interface VerificationDecision {
  decision: 'VERIFIED' | 'FAILED' | 'REVOKED';
  failureCategory?: string;
  /** The record's last change, as the worker saw it. */
  expectedUpdatedAt: string | null;
}

export const decideVerification = (verificationId: string, decision: VerificationDecision) =>
  post(
    path`/operations/marketplace-trust/verifications/${verificationId}/decide`,
    decision,
    'versioned',
  );

export const setVerificationRule = (
  action: string,
  verificationType: string,
  enabled: boolean,
  still: StillSo,
) =>
  put(
    '/operations/marketplace-trust/verification-policy',
    { action, verificationType, enabled },
    still,
  );
