import { get, path, post, put, type StillSo, withQuery } from '../request';

/** One place in an application where adverts can be shown. */
export interface AdPlacement {
  placementCode: string;
  /** On sale. */
  active: boolean;
  vertical: string;
  verticalLabel: string;
  placementType: string;
  /** The application and the screen. */
  where: string;
  /** The name by which staff choose it. */
  component: string;
  productCodes: string[];
  /** The most adverts in one list. */
  maxAds: number;
  /** The most places that an advert moves up. */
  maxBoostPositions: number;
  /** Empty without a cap. */
  frequencyCapPerDay?: number | null;
  billingModels: string[];
  /** What counts as a view, and as a tap. */
  impressionMeasurement: string;
  clickMeasurement: string;
}

export interface AdSwitch {
  key: string;
  enabled: boolean;
  /** False while nobody has ever set it. */
  set: boolean;
  note?: string | null;
}

export interface AdDesk {
  /** Advertising is served somewhere. */
  globalOn: boolean;
  attention: {
    pendingReview: number;
    pausedForNoBalance: number;
    budgetExhausted: number;
    openFraudFindings: number;
  };
  pricing: {
    note: string;
    unpriced: { productCode: string; billingModel: string; name: string; note: string }[];
  };
  analytics: {
    measurement: string;
    byVertical: {
      vertical: string;
      impressions: number;
      clicks: number;
      ctr?: number | string | null;
      spendText: string;
      invalidEvents: number;
    }[];
    assistant: {
      candidatesRetrieved: number;
      impressions: number;
      clicks: number;
      ctr?: number | string | null;
      note: string;
    };
  };
  inactivePlacements: { placementCode: string; where: string }[];
  rules: { noSubscriptions: string; commissionSeparate: string; organicProtected: string };
  switches: AdSwitch[];
  placements: AdPlacement[];
}

interface Overlap {
  vertical: string;
  ids: string[];
}

/** What the Home screen recommends by itself, and categories that fall on both sides of a boundary. */
export interface HomeAuditDesk extends AdDesk {
  homeRecommendations?: { counts: Record<string, number>; note: string };
  homeCategoryAudit?: {
    goods: { vertical: string; count: number }[];
    secondHandCount: number;
    motorsPersonalCount: number;
    shopSpecialistOverlaps: Overlap[];
    secondHandSpecialistOverlaps: Overlap[];
    secondHandMotorsOverlaps: string[];
    note: string;
  };
}

export const getAdDesk = () => get<AdDesk>('/operations/advertising/desk');

export const getHomeAuditDesk = () =>
  get<HomeAuditDesk>('/operations/advertising/desk?homeAudit=1');

export const setAdSwitch = (key: string, change: { enabled: boolean; reason: string }) =>
  put(path`/operations/advertising/controls/${key}`, change, 'one value');

export const listAdPlacements = (vertical?: string) =>
  get<AdPlacement[]>(withQuery('/operations/advertising/placements', { vertical }));

export const saveAdPlacement = (placement: object, still: StillSo) =>
  put('/operations/advertising/placements', placement, still);

export const setAdPlacementActive = (
  placementCode: string,
  change: { active: boolean; reason: string },
) => post(path`/operations/advertising/placements/${placementCode}/active`, change, 'same again');

export const listAdProducts = (vertical?: string) =>
  get(withQuery('/operations/advertising/products', { vertical }));

export const saveAdProduct = (product: object, still: StillSo) =>
  put('/operations/advertising/products', product, still);

/** One version of a price range. Past ones stay, so that past charges keep their price. */
export interface AdPrice {
  policyId: string;
  version: number;
  verticalLabel: string;
  billingModelLabel: string;
  /** Null for every product of the vertical. */
  productCode?: string | null;
  /** Null for every placement. */
  placementCode?: string | null;
  unit: string;
  currency: string;
  minPrice: string;
  maxPrice: string;
  /** Charged when there is no bid. */
  defaultPrice?: string | null;
  /** Only for fixed-price packages, like the package code. */
  durationDays?: number | null;
  packageCode?: string | null;
  enabled: boolean;
  /** Set once a newer version has closed this one. */
  effectiveTo?: string | null;
  createdBy?: string | null;
  reason?: string | null;
}

export const listAdPrices = (which: { vertical?: string; includeHistory?: boolean }) =>
  get<AdPrice[]>(
    withQuery('/operations/advertising/prices', {
      vertical: which.vertical,
      includeHistory: which.includeHistory,
    }),
  );

/** Numbers go as the texts that were typed. */
export interface NewAdPrice {
  vertical: string;
  productCode: string | null;
  placementCode: string | null;
  billingModel: string;
  unit: string;
  minPrice: string;
  maxPrice: string;
  defaultPrice: string | null;
  durationDays: string | null;
  packageCode: string | null;
  reason: string;
}

export const saveAdPrice = (price: NewAdPrice, still: StillSo) =>
  put('/operations/advertising/prices', price, still);

export const setAdPriceEnabled = (policyId: string, change: { enabled: boolean; reason: string }) =>
  post(path`/operations/advertising/prices/${policyId}/enabled`, change, 'same again');

/** One version of the model by which adverts are ranked. */
export interface AdAuctionConfig {
  configId: string;
  /** Null for the platform's default. */
  vertical?: string | null;
  version: number;
  inForce: boolean;
  method: string;
  bidWeight: number | string;
  relevanceWeight: number | string;
  qualityWeight: number | string;
  /** An advert below it is never shown. */
  minRelevance: number | string;
}

export const listAdAuctionConfigs = () => get<AdAuctionConfig[]>('/operations/advertising/auction');

export interface NewAdAuctionConfig {
  vertical: string | null;
  method: string;
  bidWeight: string;
  relevanceWeight: string;
  qualityWeight: string;
  minRelevance: string;
  reason: string;
}

export const saveAdAuctionConfig = (config: NewAdAuctionConfig, still: StillSo) =>
  put('/operations/advertising/auction', config, still);

/** Which events may be charged as an enquiry. */
export interface AdLeadRule {
  ruleCode: string;
  vertical: string;
  name: string;
  description: string;
  qualifyingEvents: string[];
  enabled: boolean;
  note?: string | null;
}

export const listAdLeadRules = () => get<AdLeadRule[]>('/operations/advertising/lead-rules');

export const saveAdLeadRule = (
  rule: Omit<AdLeadRule, 'note'> & { reason: string },
  still: StillSo,
) => put('/operations/advertising/lead-rules', rule, still);

export interface AdCampaign {
  campaignId: string;
  name: string;
  state: string;
  stateText: string;
  verticalLabel: string;
  billingModelLabel: string;
  advertiserType: string;
  advertiserId: string;
  lifetimeBudgetText: string;
  spentText: string;
  remainingText: string;
  whatYouPay?: string | null;
  /** "PENDING" while new content waits for review, empty without any. */
  contentReviewState?: string | null;
  contentRevision?: number | null;
  impressions: number;
  clicks: number;
  conversions: number;
}

export const listAdCampaignsForOps = (which: { state?: string; vertical?: string }) =>
  get<AdCampaign[]>(
    withQuery('/operations/advertising/campaigns', {
      state: which.state,
      vertical: which.vertical,
    }),
  );

/** What a campaign shows, of what and to whom. */
export interface AdContentRevision {
  contentRevision?: number | null;
  subjects?: { subjectType: string; subjectId: string; enabled: boolean }[] | null;
  targeting?:
    | { kind: string; operator: string; value: string; number?: number | string | null }[]
    | null;
  creatives?: { headline: string; body?: string | null; imageUrl?: string | null }[] | null;
}

export const getAdCampaignForOps = (campaignId: string) =>
  get<AdContentRevision>(path`/operations/advertising/campaigns/${campaignId}`);

export interface AdCampaignDecision {
  decision: 'APPROVE' | 'REJECT';
  note: string;
  /** The revision that was seen, where new content is decided. */
  expectedRevision?: number;
}

export const reviewAdCampaign = (
  campaignId: string,
  decision: AdCampaignDecision,
  still: StillSo,
) => post(path`/operations/advertising/campaigns/${campaignId}/review`, decision, still);

export type AdCampaignAction = 'pause' | 'resume' | 'cancel';

export const adCampaignOpsAction = (
  campaignId: string,
  action: AdCampaignAction,
  body: { reason: string },
  still: StillSo,
) => post(path`/operations/advertising/campaigns/${campaignId}/${action}`, body, still);

/** Events that were rejected as invalid, and so never charged. */
export interface AdFinding {
  findingId: string;
  kind: string;
  state: string;
  eventsRejected: number;
  advertiserType: string;
  advertiserId: string;
  campaignId: string;
  note?: string | null;
}

export const listAdFindings = (state?: string) =>
  get<AdFinding[]>(withQuery('/operations/advertising/findings', { state }));

export const resolveAdFinding = (
  findingId: string,
  body: { state: string; resolution: string },
  still: StillSo,
) => post(path`/operations/advertising/findings/${findingId}/resolve`, body, still);

/** What the service did, in its own words; it may answer without them. */
type AdCorrection = { note: string } | null;

export interface AdCredit {
  advertiserType: string;
  advertiserId: string;
  amount: string;
  reference: string;
  reason: string;
}

export const grantAdCredit = (credit: AdCredit) =>
  post<AdCorrection>('/operations/advertising/credits', credit, {
    as: [credit.advertiserType, credit.advertiserId, credit.amount],
  });

export const adjustAdBalance = (adjustment: object) =>
  post('/operations/advertising/adjustments', adjustment);

export const refundAdCharge = (chargeId: string, body: { reason: string }) =>
  post<AdCorrection>(path`/operations/advertising/charges/${chargeId}/refund`, body);

export interface AdFinance {
  revenue: { grossText: string; reversals: string; netText: string; note: string };
  /** What advertisers have paid in and not spent yet. */
  liabilities: {
    depositsCollectedText: string;
    walletBalancesText: string;
    reservedForCampaigns: string;
    note: string;
  };
  expenses: {
    paymentProcessingPercent: number | string;
    paymentProcessingCostText: string;
    note: string;
  };
  netContribution: string;
  separation: { transactionCommission: string; supplierSubscriptions: string };
}

interface Period {
  from?: string;
  to?: string;
}

const inPeriod = (address: string, { from, to }: Period) => withQuery(address, { from, to });

export const getAdFinance = (period: Period = {}) =>
  get<AdFinance>(inPeriod('/operations/advertising/finance', period));

/** With further fields that describe the gaps, where there are any. */
export interface AdReconciliation {
  balanced: boolean;
  checked: unknown;
  [gap: string]: unknown;
}

export const reconcileAds = (period: Period = {}) =>
  get<AdReconciliation>(inPeriod('/operations/advertising/finance/reconcile', period), {
    asWritten: true,
  });

export const getAdAnalytics = (period: Period = {}) =>
  get(inPeriod('/operations/advertising/analytics', period));

export const getAdAudit = (entity: string, entityId?: string) =>
  get(withQuery('/operations/advertising/audit', { entity, entityId }));
