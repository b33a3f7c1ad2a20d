import { get, path, post, type StillSo } from '../request';

export type EventKind = 'SEASONAL_DISCOUNT' | 'FLASH_SALE' | 'DEAL_OF_THE_DAY';
/** Who pays for the discounts. */
export type EventFunding = 'MERCHANT' | 'VEMORA' | 'CO_FUNDED';

/** A promotion of the platform that stores can join. Amounts are decimal texts in shillings. */
export interface PlatformEvent {
  campaign_id: string;
  name: string;
  /** DRAFT, OPEN or CLOSED; others may follow. */
  state: string;
  starts_at: string;
  ends_at: string;
  funding: string;
  minimum_discount_percent?: string | number | null;
  vemora_share_percent?: string | number | null;
  /** What the platform may spend on discounts. */
  subsidy_budget?: string | null;
  /** What approved offers may cost of it at most. */
  subsidy_committed?: string | null;
  /** Empty for all eligible categories. */
  category_ids: string[];
  budget_authorization_reason?: string | null;
}

/** What a store offers in an event. */
export interface EventOffer {
  enrollment_id: string;
  store_name: string;
  product_name: string;
  /** PENDING waits for a decision. */
  state: string;
  /** What the customer pays. */
  campaign_price: string;
  regular_price: string;
  /** What the platform pays for each piece. */
  vemora_unit_subsidy: string;
  /** What it may pay at most. */
  subsidy_commitment: string;
  /** The most pieces; null without a limit. */
  quantity_limit?: number | null;
  issued_units: number;
  /** Pieces that were paid for. */
  committed_units: number;
  review_reason?: string | null;
}

export interface OfferPage {
  rows: EventOffer[];
  /** Absent on the last page. */
  nextOffset?: number | null;
}

export const listPlatformEvents = () => get<PlatformEvent[]>('/operations/campaigns');

export const listEventOffers = (campaignId: string, offset: number) =>
  get<OfferPage>(path`/operations/campaigns?campaignId=${campaignId}&offset=${offset}`);

export interface NewPlatformEvent {
  name: string;
  kind: EventKind;
  /** Kampala time, "YYYY-MM-DDTHH:mm". */
  startsAt: string;
  endsAt: string;
}

export const createPlatformEvent = (event: NewPlatformEvent) =>
  post('/operations/campaigns', { action: 'create', ...event });

/** Numbers are sent as they were typed. */
export type PlatformEventAction =
  | {
      action: 'publish';
      campaignId: string;
      funding: EventFunding;
      minimumDiscountPercent: string;
      vemoraSharePercent: string;
      subsidyBudget: string;
      categoryIds: string[];
      reason: string;
    }
  | { action: 'close' | 'reopen' | 'cancel'; campaignId: string; reason: string }
  | {
      action: 'review';
      campaignId: string;
      enrollmentId: string;
      decision: 'approve' | 'reject';
      reason: string;
    };

export const changePlatformEvent = (action: PlatformEventAction, still: StillSo) =>
  post('/operations/campaigns', action, still);
