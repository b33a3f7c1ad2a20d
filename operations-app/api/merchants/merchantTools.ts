// What staff decide about existing merchant accounts. Suspending one stands in accounts.

import { get, path, post, put, type Replaces, type StillSo, withQuery } from '../request';

const ROOT = '/operations/partners/merchant-accounts';

interface Owner {
  name?: string | null;
  email?: string | null;
}

interface OwnershipRequestBase {
  request_id: string;
  status: string;
  ageHours: number;
  merchant?: { business_name?: string | null } | null;
  company?: { trading_name?: string | null } | null;
  reason: string;
}

/** The person whom the law knows as the owner of the business. */
export interface LegalOwnerRequest extends OwnershipRequestBase {
  kind: 'LEGAL_OWNER';
  current_legal_owner_name?: string | null;
  proposed_legal_owner_name: string;
  evidence_note?: string | null;
}

/** The person who signs in to the account. */
export interface AccountOwnerRequest extends OwnershipRequestBase {
  kind: 'ACCOUNT_OWNER';
  currentOwner?: Owner | null;
  proposedOwner?: Owner | null;
}

export type OwnershipRequest = LegalOwnerRequest | AccountOwnerRequest;

export const listOwnershipRequests = () =>
  get<{ requests?: OwnershipRequest[] }>(`${ROOT}/ownership`);

export const startOwnershipReview = (requestId: string) =>
  post(
    path`/operations/partners/merchant-accounts/ownership/${requestId}/start-review`,
    {},
    'same again',
  );

export const decideOwnershipRequest = (
  requestId: string,
  decision: 'APPROVED' | 'REJECTED',
  note: string,
  still: StillSo,
) =>
  post(
    path`/operations/partners/merchant-accounts/ownership/${requestId}/decide`,
    {
      decision,
      note,
    },
    still,
  );

export type PayoutState = 'SUSPENDED' | 'PENDING_VERIFICATION' | 'VERIFIED' | 'REJECTED';

/** The account that a merchant is paid into. */
export interface PayoutAccount {
  payoutAccountId: string;
  status: PayoutState;
  merchant?: { name?: string | null; legalOwner?: string | null } | null;
  account?: { label?: string | null } | null;
  /** Absent for mobile money. */
  accountHolderName?: string | null;
  reason?: string | null;
  ageHours: number;
}

export interface PayoutAccounts {
  accounts?: PayoutAccount[];
  counts?: Partial<Record<PayoutState, number>>;
}

export const listPayoutAccounts = (status: PayoutState) =>
  get<PayoutAccounts>(withQuery(`${ROOT}/payout-verification`, { status }));

export type PayoutDecision = 'VERIFIED' | 'REJECTED' | 'SUSPENDED';

export const decidePayoutAccount = (
  accountId: string,
  decision: PayoutDecision,
  reason: string,
  still: StillSo,
) =>
  post(
    path`/operations/partners/merchant-accounts/payout-verification/${accountId}/decide`,
    {
      decision,
      reason,
    },
    still,
  );

export interface ClosureRequest {
  request_id: string;
  merchant: { business_name: string };
  status: string;
  ageHours: number;
  live?: { blockers?: { code: string; count: number; message: string }[] } | null;
}

export const listClosureRequests = () => get<{ requests?: ClosureRequest[] }>(`${ROOT}/closures`);

/** Closes the account if nothing is open any more. */
export const recheckClosure = (requestId: string) =>
  post(
    path`/operations/partners/merchant-accounts/closures/${requestId}/recheck`,
    {},
    'same again',
  );

export interface ApplicationAppeal {
  attempt_id: string;
  lead: { lead_id: string; detail: string };
  reason_code: string;
  appeal_text: string;
}

export const listApplicationAppeals = () =>
  get<{ appeals?: ApplicationAppeal[] }>(`${ROOT}/appeals`);

export const decideApplicationAppeal = (
  leadId: string,
  decision: 'REOPENED' | 'UPHELD',
  still: StillSo,
) => post(path`/operations/applications/${leadId}/appeal-decision`, { decision }, still);

/** What a merchant may do after a rejection. */
export type Resubmission = 'ALLOWED' | 'APPEAL_REQUIRED' | 'NOT_ALLOWED';

export const setResubmission = (code: string, resubmission: Resubmission) =>
  put(
    path`/operations/partners/merchant-accounts/rejection-reasons/${code}`,
    { resubmission },
    'one value',
  );

export type ReopeningMode = 'NOT_SET' | 'NOT_ALLOWED' | 'NEW_APPLICATION' | 'OPERATIONS_REVIEW';

/** In minutes. */
export interface RestaurantTimes {
  defaultPrepMinutes?: number | null;
  riderLeadMinutes?: number | null;
  maxPrepMinutes?: number | null;
}

export interface ProgrammeSettings {
  onboardingFee?: { enabled: boolean };
  subscriptionFee?: { enabled: boolean };
  minimumSales?: { enabled: boolean };
  verificationSla?: { enabled: boolean; targetHours?: number };
  reopeningPolicy?: { mode?: ReopeningMode };
  restaurantOrdering?: Partial<RestaurantTimes>;
}

export const getProgrammeSettings = () => get<ProgrammeSettings>(`${ROOT}/settings`);

/** What can be saved, by the name of its setting. */
export interface SettingValues {
  verification_sla: { enabled: true; targetHours: number } | { enabled: false };
  reopening_policy: { mode: ReopeningMode };
  retention_policy: { configured: boolean; text: string };
}

export const saveProgrammeSetting = <Name extends keyof SettingValues>(
  name: Name,
  value: SettingValues[Name],
  replaces: Replaces,
) => put(path`/operations/partners/merchant-accounts/settings/${name}`, { value }, replaces);

/** The three go out together. */
export const saveRestaurantTimes = (value: RestaurantTimes, still: StillSo) =>
  put(`${ROOT}/settings/restaurant_ordering`, { value }, still);

export interface ReviewFigures {
  /** The length of the period. */
  days: number;
  medianReviewHours?: number | null;
  decisions?: { decision: string; count: number }[];
}

export const getReviewFigures = () => get<ReviewFigures>(`${ROOT}/analytics`);

export interface UnclassifiedMerchant {
  merchantId: string;
  businessName: string;
  companyName?: string | null;
  ward?: string | null;
  contractStatus: string;
}

export interface UnclassifiedMerchants {
  counts: { unclassified: number; total: number };
  merchants?: UnclassifiedMerchant[];
}

export const listUnclassifiedMerchants = () => get<UnclassifiedMerchants>(`${ROOT}/unclassified`);

export interface CategoryOption {
  categoryId: string;
  name: string;
  /** Empty where no commission applies yet. */
  commissionRate?: string | null;
  deliveryCommissionRate?: string | null;
  eligible: boolean;
  ineligibleReason?: string | null;
}

export const listCategoryOptions = (merchantId: string) =>
  get<{ categories?: CategoryOption[] }>(
    path`/operations/partners/merchant-accounts/classification-options?merchantId=${merchantId}`,
  );

export const classifyMerchant = (
  merchantId: string,
  categoryId: string,
  reason: string,
  still: StillSo,
) =>
  post(
    path`/operations/partners/merchant-accounts/merchants/${merchantId}/classification`,
    {
      categoryId,
      reason,
      confirm: true,
    },
    still,
  );

export type AssetVertical = 'MOTORS' | 'PROPERTY';

export interface HistoryEvent {
  event_id: string;
  created_at: string;
  from_status?: string | null;
  to_status: string;
  reason?: string | null;
}

/** What a merchant may do on one of the markets for vehicles and property. */
export interface AssetEntitlement {
  vertical: AssetVertical;
  status: string;
  version?: number | null;
  motorsRoles?: string[] | null;
  propertyRoles?: string[] | null;
  listings?: { count: number; state: string }[] | null;
  reason?: string | null;
  history?: HistoryEvent[] | null;
}

export interface MerchantEntitlements {
  merchantId: string;
  merchantName: string;
  verticals?: AssetEntitlement[] | null;
}

export const getAssetEntitlements = (merchantId: string) =>
  get<MerchantEntitlements>(
    path`/operations/partners/merchant-accounts/merchants/${merchantId}/asset-entitlements`,
    // A decision names the version as it came: missing, null or a number.
    { asWritten: true },
  );

export interface EntitlementDecision {
  vertical: AssetVertical;
  status: 'ACTIVE' | 'DENIED' | 'SUSPENDED' | 'REVOKED';
  reason: string;
  /** Only for "ACTIVE", like the roles. */
  confirm: boolean;
  expectedVersion?: number | null;
  motorsRoles?: string[];
  propertyRoles?: string[];
}

export const decideEntitlement = (merchantId: string, decision: EntitlementDecision) =>
  post(
    path`/operations/partners/merchant-accounts/merchants/${merchantId}/asset-entitlements`,
    decision,
    'versioned',
  );

export interface WaitingEntitlement {
  merchantId: string;
  merchantName: string;
  vertical: AssetVertical;
  status: string;
  motorsRoles?: string[];
}

export interface WaitingEntitlements {
  total?: number;
  entitlements?: WaitingEntitlement[];
}

/** Older listings without approval, and new requests. */
export const listWaitingEntitlements = () =>
  get<WaitingEntitlements>(`${ROOT}/asset-entitlements/review`);

export const MOTORS_PAGE_SIZE = 25;

/** @param offset How many businesses stand on the pages before. */
export const listMotorsBusinesses = (status: string, search: string, offset: number) =>
  get<WaitingEntitlements>(
    path`/operations/partners/merchant-accounts/asset-entitlements/review?vertical=MOTORS&status=${status}&search=${search}&offset=${offset}&limit=${MOTORS_PAGE_SIZE}`,
  );

export interface SellingPermission {
  category: { id: string; name: string; vertical?: string | null };
  status: string;
  /** The merchant's main category, whose commission applies. */
  main?: boolean;
  listings: number;
  /** The merchant's. */
  note?: string | null;
  reason?: string | null;
  version?: number | null;
  history?: HistoryEvent[];
}

export const listSellingPermissions = (merchantId: string) =>
  get<{ selling?: SellingPermission[] }>(
    path`/operations/partners/merchant-accounts/merchants/${merchantId}/business-categories`,
  );

export type SellingDecision = 'SUSPEND' | 'REVOKE' | 'REINSTATE';

export const decideSellingPermission = (
  merchantId: string,
  decision: {
    categoryId: string;
    decision: SellingDecision;
    reason: string;
    expectedVersion?: number | null;
  },
) =>
  post(
    path`/operations/partners/merchant-accounts/merchants/${merchantId}/business-categories`,
    decision,
    'versioned',
  );
