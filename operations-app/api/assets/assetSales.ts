import type { AssetVertical } from '../merchants/merchantTools';
import { getNow, path, post, type StillSo } from '../request';
import { type Amount, assetDeskPath } from './assetDesk';

export interface SalePayment {
  payment_id: string;
  amount: Amount;
  state: string;
  is_test?: boolean;
}

export interface SaleMove {
  move_id: string;
  purpose: string;
  amount: Amount;
  state: string;
}

/** One of the papers-and-handover steps. */
export interface SaleStep {
  code: string;
  required: boolean;
  state: string;
  evidence_document_ids?: string[];
}

type Time = string | null;

/** A vehicle's sale. A row of the list has at least what the list shows. */
export interface VehicleSale {
  deal_id: string;
  version: number;
  listing: { title: string };
  channel: string;
  currency: string;
  agreed_price: Amount;
  commission_amount?: Amount;
  seller_entitlement?: Amount;
  payment_state: string;
  /** Of the money that is held for the sale. */
  settlement_state: string;
  dispute_open?: boolean;
  closed_at?: Time;
  withdrawn_at?: Time;
  completion_approved_at?: Time;
  /** When the seller's money may be released; counts only where a policy applies. */
  seller_release_at?: Time;
  seller_policy_version?: string | number | null;
  payments?: SalePayment[];
  moneyMoves?: SaleMove[];
  milestones?: SaleStep[];
}

export interface VehicleSaleDetail {
  deal: VehicleSale;
  events?: { event_id: string; created_at: string; action: string }[];
}

export const VEHICLE_SALES_PAGE_SIZE = 25;

export const listVehicleSales = (work: string, search: string, offset: number) =>
  getNow<{ deals: VehicleSale[]; total: number }>(
    path`/operations/motors/deals?work=${work}&search=${search}&offset=${offset}`,
  );

export const getVehicleSale = (saleId: string) =>
  getNow<VehicleSaleDetail>(path`/operations/motors/deals/${saleId}`);

/** What the worker saw of the sale, and why it is decided. */
export interface SaleDecision {
  expected_version: number;
  expected_payment_state: string;
  expected_settlement_state: string;
  note: string;
  reason: string;
}

/** The money provider's word, where it gave one. */
export type ProviderAnswer = { outcome?: string } | null;

export const decideSaleStep = (
  vertical: AssetVertical,
  dealId: string,
  step: string,
  decision: { decision: 'ACCEPT' | 'REJECT'; note: string } & Partial<SaleDecision>,
  still: StillSo,
) =>
  post<ProviderAnswer>(
    assetDeskPath(vertical) + path`/deals/${dealId}/milestones/${step}`,
    decision,
    still,
  );

export type DealMoneyStep = 'approve-completion' | 'payout' | 'refund';

export const moveDealMoney = (
  dealId: string,
  step: DealMoneyStep,
  decision: object,
  _still: StillSo,
) =>
  post<ProviderAnswer>(path`/operations/asset-finance/deals/${dealId}/${step}`, decision, {
    as: ['amount' in decision && decision.amount],
  });

/** Asks the money provider again. */
export const recheckAssetMoney = (kind: 'payments' | 'moves', id: string) =>
  post<ProviderAnswer>(path`/operations/asset-finance/${kind}/${id}/recheck`, {}, 'same again');

/** Of both verticals. It sends no money. */
export const reconcileAssetPayments = () =>
  post<{ paymentsChecked?: number; movesChecked?: number } | null>(
    '/operations/asset-finance/reconcile',
    {},
    'same again',
  );

export interface VehicleFigures {
  inventory?: { availableListings?: number; pendingReview?: number; unconfirmed?: number };
  funnel?: { inquiries?: number; appointments?: number; offers?: number; completions?: number };
  safety?: { cases?: number };
}

export const getVehicleFigures = (since: string) =>
  getNow<VehicleFigures>(path`/operations/motors/analytics?since=${since}`);

export interface VehicleMoney {
  collected?: Amount;
  commission?: Amount;
  paid?: Amount;
  refunded?: Amount;
  fees?: Amount;
}

export const getVehicleMoney = (days: number) =>
  getNow<VehicleMoney>(path`/operations/asset-finance/motors?days=${days}`);
