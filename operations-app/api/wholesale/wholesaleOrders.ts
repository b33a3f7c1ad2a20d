import { listedRows } from '../listedRows';
import { getNow, path, post, withQuery } from '../request';

/** A decimal text. */
type Amount = string | number | null;

/** What a business buys from a wholesaler. */
export interface PurchaseOrderRow {
  purchase_order_id: string;
  po_number: string;
  buyer: string;
  wholesaler: string;
  lifecycle_label: string;
  total?: Amount;
  goods_total?: Amount;
  /** Of the marketplace's order, once there is one. */
  order_number?: string | null;
  item_names?: string[] | null;
}

export interface PurchaseOrderPage {
  purchase_orders: PurchaseOrderRow[];
  /** The problems that the list can be narrowed to: their labels by their codes. */
  exceptions?: Record<string, string> | null;
  /** How many orders were looked at for this page; a problem's matches may be fewer. */
  scanned: number;
  has_more: boolean;
}

export interface PurchaseOrderDetail {
  lines: { product_name: string; quantity: number; unit_price?: Amount; price_source: string }[];
  delivery: {
    mode?: string | null;
    fulfilment_party?: string | null;
    locked_fee?: Amount;
    quoted_fee?: Amount;
    fee_payer?: string | null;
    warehouse?: { name?: string | null; address?: string | null } | null;
    overdue_flagged_at?: string | null;
  };
  order?: {
    order_number: string;
    payment?: { state: string } | null;
    refunds: unknown[];
  } | null;
  invoice?: { invoice_number: string; total?: Amount; credit_notes: unknown[] } | null;
  ward_manager_commission: {
    side: string;
    /** Nobody is paid this share, for the `reason`. */
    unallocated: boolean;
    reason?: string | null;
    amount?: Amount;
    base_after_collection_fee?: Amount;
    /** A part of one. */
    rate?: string | number | null;
    status?: string | null;
  }[];
  history: { at: string; action: string; actor_type: string; note?: string | null }[];
}

export interface PurchaseOrderTimeline {
  reconciliation: {
    receipt_status: string;
    status: string;
    money: {
      paid?: Amount;
      refunded?: Amount;
      refunds_pending?: Amount;
      credit_notes?: Amount;
      settlement_stage?: string | null;
    };
  };
  approval?: { status?: string | null; cost_centre?: string | null } | null;
  quotation?: {
    rfq_number: string;
    versions: { version: number; by: string; goods_total?: Amount }[];
  } | null;
  shipments: {
    shipment_id: string;
    shipment_number: string;
    status: string;
    package_count?: number | null;
  }[];
  receipts: {
    receipt_number: string;
    at: string;
    lines: {
      accepted: number;
      damaged: number;
      rejected: number;
      missing: number;
      booked: boolean;
    }[];
  }[];
  claims: {
    claim_id: string;
    claim_number: string;
    kind: string;
    amount_claimed?: Amount;
    status: string;
    outcome?: string | null;
  }[];
}

/** A problem that a buyer has raised on a purchase order. */
export interface WholesaleClaim {
  claim_id: string;
  claim_number: string;
  po_number: string;
  buyer: string;
  wholesaler: string;
  kind: string;
  quantity: number;
  amount_claimed?: Amount;
  status: string;
  reason: string;
  supplier_response?: string | null;
  resolution_note?: string | null;
  updated_at?: string | null;
}

export type ClaimOutcome = 'REFUND' | 'NO_ACTION' | 'REJECT';

export interface ClaimResolution {
  outcome: ClaimOutcome;
  note: string;
  /** Of the claim that was reviewed. */
  expected_updated_at: string;
  /** Of a refund; without it the claimed amount. */
  amount?: string;
}

const ROOT = '/operations/wholesale';

/** @param problem A code, or nothing for all orders. */
export const listPurchaseOrders = (problem: string, search: string, page: number) =>
  getNow<PurchaseOrderPage>(
    path`/operations/wholesale/purchase-orders?page=${page}&q=${search}&exception=${problem}`,
  );

export const getPurchaseOrder = (id: string) =>
  getNow<PurchaseOrderDetail>(path`/operations/wholesale/purchase-orders/${id}`);

export const getPurchaseOrderTimeline = (id: string) =>
  getNow<PurchaseOrderTimeline>(path`/operations/wholesale/purchase-orders/${id}/timeline`);

/** @param status Nothing for those that are open. */
export const listWholesaleClaims = async (status: string) =>
  listedRows<WholesaleClaim>(await getNow(withQuery(`${ROOT}/claims`, { status })));

export const resolveWholesaleClaim = (id: string, resolution: ClaimResolution) =>
  post(path`/operations/wholesale/claims/${id}/resolve`, resolution, 'versioned');
