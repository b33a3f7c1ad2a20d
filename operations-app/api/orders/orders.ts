import { get, getOrNothing, path, post, withQuery } from '../request';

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
  customer?: string;
  business_buyer: boolean;
  state: string;
  /** Says more than `state` where present. */
  effective_state?: string | null;
  merchants?: string[];
  /** The names of the delivery partners. */
  riders?: string[];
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
  return get<OrderDeskPage>(withQuery(desk, { q, foodOnly, retailOnly, posOnly }));
};

export interface OrdersInState {
  rows: (Pick<OrderIdentity, 'order_id' | 'order_number'> & {
    state: string;
    /** The combined state of its lines; says more than `state` where present. */
    rollup_state?: string | null;
    fulfillment_type: string;
    created_at: string;
  })[];
  total: number;
  /** Rows a page, as the service applied it. */
  page_size: number;
  /** There are more orders than `total`. */
  total_is_lower_bound: boolean;
  /** The order of the rows in words. */
  sort?: string;
}

export const listOrdersByState = (state: string, page = 1, pageSize = 25) =>
  get<OrdersInState>(path`/operations/orders?state=${state}&page=${page}&pageSize=${pageSize}`);

/** The building materials in one parcel. */
export interface BuildCargo {
  /** The delivery group of the parcel. */
  group_id: string;
  cargo?: {
    /** Weight and size are confirmed. */
    measured: boolean;
    weightKg?: number;
    heaviestKg?: number;
    longestCm?: number;
  } | null;
}

export interface OrderDetail {
  order: OrderIdentity & { state: string; fulfillment_type: string; created_at: string };
  /** The combined state of its lines; says more than the order's own where present. */
  rollup_state?: string | null;
  payments?:
    | {
        payment_intent_id: string;
        amount: string;
        provider: string;
        state: string;
        created_at: string;
      }[]
    | null;
  lines: {
    order_line_id: string;
    merchant_id: string;
    line_state: string;
    line_subtotal: string;
    /** The parcel that the line travels in. */
    fulfillment_group_id?: string | null;
  }[];
  /** Missing without building materials; null where their load could not be found out. */
  build_cargo?: BuildCargo[] | null;
}

/** Nothing where the service knows no such order. */
export const getOrderDetail = (orderId: string) =>
  getOrNothing<OrderDetail>(path`/operations/orders/${orderId}`);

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

export const createManualOrder = (order: ManualOrder) =>
  // However it is corrected, it is the same caller's order.
  post<{ order_id: string }>('/operations/orders/manual', order, {
    as: [order.customerPhone],
  });
