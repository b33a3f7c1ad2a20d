import type { AssetVertical } from '../merchants/merchantTools';
import { getNow, path, post, put, type StillSo } from '../request';

/** A decimal text. */
export type Amount = string | number | null;

export const ASSET_QUEUES = [
  'REVIEW',
  'DOCUMENTS',
  'CASES',
  'DEALS',
  'PARTNERS',
  'PRODUCTS',
  'SETTINGS',
  'ANALYTICS',
  'CATALOGUE',
] as const;
export type AssetQueue = (typeof ASSET_QUEUES)[number];

/** "accepted" asks for papers from which a check may be recorded. */
export type PaperFilter = 'submitted' | 'accepted';

/** What waits to be published. */
export interface AssetListing {
  listing_id: string;
  title: string;
  /** C2C is a private seller, any other a business. */
  channel: string;
  seller_type?: string | null;
  relationship_to_owner?: string | null;
  risk_score?: number | null;
  risk_signals?: { code: string }[];
  /** Of property only. */
  requiredPapers?: { category: string; accepted: boolean }[];
}

/** A private paper that a seller has uploaded. */
export interface AssetPaper {
  document_id: string;
  category: string;
  version: number;
  listing_id?: string | null;
  asset_id: string;
  /** "SUBMITTED" until a worker decides. */
  review_state: string;
  /** The checks that this paper can support. */
  verificationOptions?: string[];
}

export interface AssetCase {
  case_id: string;
  kind: string;
  risk_score?: number | null;
  state: string;
  description?: string | null;
  deal_id?: string | null;
}

export interface AssetDealRow {
  deal_id: string;
  listing: { title: string };
  agreed_price: Amount;
  settlement_state: string;
}

/** One page of a queue. Its rows stand in the member that belongs to the queue asked for. */
export interface AssetQueuePage {
  queueTotals?: Partial<Record<AssetQueue, number>>;
  queuePageSize?: number;
  partnerApplications?: number;
  reconciliationExceptions?: number;
  pendingListings?: AssetListing[];
  documents?: AssetPaper[];
  cases?: AssetCase[];
  openDeals?: AssetDealRow[];
}

export interface ListingMedium {
  media_id: string;
  kind: string;
  /** The path of the picture. */
  storage_key: string;
  slot?: string | null;
  moderation_state?: string | null;
}

export interface AssetListingDetail {
  listing: {
    listing_id: string;
    version: number;
    state: string;
    title: string;
    asking_price: Amount;
    district?: string | null;
    town?: string | null;
    description?: string | null;
    channel: string;
    seller_type?: string | null;
    media?: ListingMedium[];
    asset?: { vehicle?: Record<string, unknown> | null; documents?: unknown[] } | null;
  };
  sameIdentityAssets?: unknown[];
}

export interface AssetDeal {
  deal_id: string;
  agreed_price: Amount;
  commission_bps: number;
  commission_amount: Amount;
  seller_entitlement: Amount;
  payment_state: string;
  hold_state: string;
  settlement_state: string;
  completion_approved_by?: string | null;
  milestones?: {
    code: string;
    required: boolean;
    state: string;
    evidence_document_ids?: string[];
  }[];
  moneyMoves?: {
    move_id: string;
    purpose: string;
    attempt: number;
    amount: Amount;
    destination_masked: string;
    state: string;
    failure_code?: string | null;
  }[];
}

export interface AssetDealDetail {
  deal: AssetDeal;
  events?: { event_id: string; created_at: string; action: string; actor_type: string }[];
}

/** The commission of a vertical, or of one of its channels. */
export interface CommissionPolicy {
  vertical: AssetVertical;
  /** Absent where it holds for the whole vertical. */
  channel?: string | null;
  /** Hundredths of a percent. */
  commission_bps: number;
  effective_from: string;
  fixed?: boolean;
  previous_bps?: number | null;
  created_by?: string | null;
  reason?: string | null;
}

export interface MarketSettings {
  vertical: AssetVertical;
  c2c_enabled: boolean;
  b2c_enabled: boolean;
  review_before_publish: boolean;
  availability_interval_days?: number | null;
  payments_enabled: boolean;
}

export interface AssetSettings {
  settings?: MarketSettings[];
  /** Of the whole service. */
  paymentsSwitch: boolean;
  commissionPolicies?: CommissionPolicy[];
  completionRules?: {
    rule_id: string;
    vertical: AssetVertical;
    position: number;
    code: string;
    required: boolean;
    active: boolean;
  }[];
}

/** Where the service answers for one of the two markets. */
export const assetDeskPath = (vertical: AssetVertical) =>
  vertical === 'MOTORS' ? '/operations/motors' : '/operations/property';

export const getAssetQueue = (
  vertical: AssetVertical,
  queue: AssetQueue,
  offset: number,
  papers: PaperFilter,
) =>
  getNow<AssetQueuePage>(
    assetDeskPath(vertical) + path`/queues?queue=${queue}&offset=${offset}&papers=${papers}`,
  );

export const getAssetListing = (vertical: AssetVertical, listingId: string) =>
  getNow<AssetListingDetail>(assetDeskPath(vertical) + path`/listings/${listingId}`);

export const getAssetSettings = (vertical: AssetVertical) =>
  getNow<AssetSettings>(`${assetDeskPath(vertical)}/settings`);

/** Figures by their group and name. */
export const getPropertyAnalytics = () =>
  getNow<Record<string, unknown>>('/operations/property/analytics', { asWritten: true });

export const getAssetDeal = (vertical: AssetVertical, dealId: string) =>
  getNow<AssetDealDetail>(assetDeskPath(vertical) + path`/deals/${dealId}`);

export const getAssetPaperLink = (vertical: AssetVertical, documentId: string) =>
  getNow<{ url: string }>(assetDeskPath(vertical) + path`/documents/${documentId}/open`);

export const moderateAssetListing = (
  vertical: AssetVertical,
  listingId: string,
  decision: { action: 'APPROVE' | 'REJECT' | 'SUSPEND'; reason: string; expectedVersion: number },
) => post(assetDeskPath(vertical) + path`/listings/${listingId}/moderate`, decision, 'versioned');

export const reviewAssetPaper = (
  vertical: AssetVertical,
  documentId: string,
  review: { decision: 'ACCEPT' | 'REJECT'; note: string },
  still: StillSo,
) => post(assetDeskPath(vertical) + path`/documents/${documentId}/review`, review, still);

/** Records that something was checked, with a paper as its evidence. */
export const recordAssetCheck = (
  vertical: AssetVertical,
  { asset_id, listing_id, document_id }: AssetPaper,
  dimension: string,
  note: string,
  _still: StillSo,
) =>
  post(`${assetDeskPath(vertical)}/verifications`, {
    asset_id,
    listing_id: listing_id ?? null,
    dimension,
    status: 'PASSED',
    method: dimension === 'OFFICIAL_SEARCH' ? 'GUIDED_EXTERNAL' : 'MANUAL_REVIEW',
    evidence_document_ids: [document_id],
    limitations: note,
    note,
  });

export interface CaseDecision {
  action: 'INVESTIGATE' | 'DISMISS' | 'ACTION_TAKEN';
  note?: string;
  suspend_listing?: true;
  suspend_settlement?: boolean;
  restrict_seller?: true;
}

export const decideAssetCase = (
  vertical: AssetVertical,
  caseId: string,
  decision: CaseDecision,
  still: StillSo,
) => post(assetDeskPath(vertical) + path`/cases/${caseId}`, decision, still);

export const changeAssetSettings = (
  vertical: AssetVertical,
  change: Record<string, unknown>,
  still: StillSo,
) => put(`${assetDeskPath(vertical)}/settings`, change, still);

export interface CommissionChange {
  vertical: AssetVertical;
  channel: string;
  commission_bps: number;
  reason: string;
}

export const saveAssetCommission = (
  vertical: AssetVertical,
  change: CommissionChange,
  still: StillSo,
) => post(`${assetDeskPath(vertical)}/commission`, change, still);
