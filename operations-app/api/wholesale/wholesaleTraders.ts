import { listedRows } from '../listedRows';
import { getNow, path, post } from '../request';

type Amount = string | number | null;

/** A merchant's account as a wholesaler. */
export interface WholesaleAccount {
  wholesale_profile_id: string;
  merchant_id: string;
  business_name: string;
  area?: string | null;
  verification: string;
  contract_status: string;
  offers: number;
  business_description?: string | null;
  status: string;
  version: number;
}

export type AccountDecision = 'APPROVE' | 'REJECT' | 'SUSPEND' | 'REINSTATE';

/** What a wholesaler must have before it may trade. */
export interface TradingReadiness {
  state: string;
  checks: { key: string; label: string; ok: boolean; required: boolean }[];
}

export interface WholesaleOffer {
  wholesale_offer_id: string;
  product: string;
  wholesaler: string;
  unit_price?: Amount;
  tiers?: unknown[] | null;
  enabled: boolean;
  visibility: string;
  hidden_by_operations: boolean;
  version: number;
}

/** How wholesale goods are kept apart from the shops. */
export interface CatalogueIsolation {
  pos_items_not_on_b2c: number;
  wholesale_only_listings: number;
  wholesale_offers_on_archived_or_blocked_listings: number;
  retail_price_below_wholesale: {
    wholesale_offer_id: string;
    product: string;
    wholesaler: string;
    retail_price?: Amount;
    wholesale_price?: Amount;
  }[];
  rule: string;
}

/** A wholesaler and a business that buys from it. */
export interface TradeRelationship {
  relationship_id: string;
  wholesaler: string;
  buyer: string;
  status: string;
  negotiated_prices: number;
  purchase_orders: number;
  suspended_by_operations: boolean;
  updated_at: string;
}

export const listWholesaleAccounts = async (status: string) =>
  listedRows<WholesaleAccount>(await getNow(path`/operations/wholesale/profiles?status=${status}`));

export const decideWholesaleAccount = (
  id: string,
  body: { decision: AccountDecision; reason: string; expected_version: number },
) => post(path`/operations/wholesale/profiles/${id}/decision`, body, 'versioned');

export const getTradingReadiness = (merchantId: string) =>
  getNow<TradingReadiness>(path`/operations/wholesale/merchants/${merchantId}/readiness`);

export const listWholesaleOffers = async () =>
  listedRows<WholesaleOffer>(await getNow('/operations/wholesale/offers'));

export const getCatalogueIsolation = () =>
  getNow<CatalogueIsolation>('/operations/wholesale/catalogue-isolation');

export const setOfferVisibility = (
  id: string,
  body: { hidden: boolean; reason: string; expected_version: number },
) => post(path`/operations/wholesale/offers/${id}/visibility`, body, 'versioned');

export const listTradeRelationships = async () =>
  listedRows<TradeRelationship>(await getNow('/operations/wholesale/relationships'));

export const setRelationshipSuspension = (
  id: string,
  body: { suspended: boolean; reason: string; expected_updated_at: string },
) => post(path`/operations/wholesale/relationships/${id}/suspension`, body, 'versioned');
