import { get, live, path, post, withQuery } from './request';

export interface OrderDeskView {
  tab: string;
  sort?: string;
  page?: number;
  q?: string;
  /** At most one of the three narrows the desk. */
  foodOnly?: boolean;
  retailOnly?: boolean;
  posOnly?: boolean;
}

/** What names an order, and says which kind of sale it is. */
export interface OrderIdentity {
  order_id: string;
  /** The number that the customer knows. */
  order_number?: string | null;
  /** B2B, C2C or B2C. */
  commerce_model?: string | null;
  /** "POS" for a sale at a merchant's till. */
  origin_channel?: string | null;
}

export interface OrderDeskRow extends OrderIdentity {
  customer: string;
  business_buyer: boolean;
  state: string;
  /** Says more than `state` where present. */
  effective_state?: string | null;
  merchants: string[];
  /** The names of the delivery partners. */
  riders: string[];
  city?: string | null;
  fulfillment_type: string;
  payment_state?: string | null;
  created_at: string;
  state_entered_at: string;
  flags: {
    delivery_failed: boolean;
    open_flags: { reason: string; since: string }[];
    refund_requested: boolean;
    disputed: boolean;
  };
}

export interface OrderDeskPage {
  rows: OrderDeskRow[];
  /** Orders on all pages. */
  total: number;
  page_size: number;
  /** Tab to its number of orders; one without orders may be missing. */
  tabs: Record<string, number>;
}

export const getOrderDesk = ({ tab, sort = 'newest', page = 1, ...filters }: OrderDeskView) => {
  const { q, foodOnly, retailOnly, posOnly } = filters;
  const desk = path`/operations/order-desk?tab=${tab}&sort=${sort}&page=${page}`;
  return get<OrderDeskPage>(withQuery(desk, { q, foodOnly, retailOnly, posOnly }), live);
};

export const listOrdersByState = (state: string, page = 1, pageSize = 25) =>
  get(path`/operations/orders?state=${state}&page=${page}&pageSize=${pageSize}`, live);

export const getOrderDetail = (orderId: string) => get(path`/operations/orders/${orderId}`, live);

export interface ManualOrder {
  customerPhone: string;
  wardId?: string;
  items: { merchant_product_id: string; quantity: number }[];
  checkout: {
    fulfillmentType: 'PICKUP' | 'DELIVERY';
    deliveryWardId?: string;
    /** Merchant id to fee, a decimal text. */
    deliveryFeesByMerchant?: Record<string, string>;
  };
}

export const createManualOrder = (order: ManualOrder) => post('/operations/orders/manual', order);
