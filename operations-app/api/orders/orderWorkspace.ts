import { get, path } from '../request';
import type { OrderIdentity } from './orders';

/** Whether a delivery partner's position can be relied on. */
export type LocationState =
  'CURRENT' | 'STALE' | 'INTERRUPTED' | 'PERMISSION_UNAVAILABLE' | 'LAST_KNOWN_OFFLINE' | 'NONE';

/** What one delivery partner carries for one order line. */
export interface Parcel {
  fulfillment_group_id: string;
  state: string;
  state_entered_at: string;
  rider?: {
    id: string;
    name?: string | null;
    location_state: LocationState;
    location_updated_at?: string | null;
  } | null;
}

interface OrderedItem {
  id: string;
  quantity: number;
  name: string;
}

/** What one merchant has to do with an order. */
export interface OrderLine {
  order_line_id: string;
  merchant: { name: string };
  line_subtotal: string;
  line_state: string;
  retail_items?: OrderedItem[] | null;
  food_items?: (OrderedItem & { choices: string[] })[] | null;
  /** For food. */
  estimated_ready_at?: string | null;
  ready_at?: string | null;
  /** Missing for pickup orders and before dispatch. */
  parcel?: Parcel | null;
  refunds: {
    refund_id: string;
    amount: string;
    /** "REQUESTED" waits for a decision. */
    status: string;
    reason_code: string;
    created_at: string;
  }[];
}

export interface OrderFlag {
  flag_id: string;
  reason: string;
  /** "OPEN" while it stands. */
  status: string;
  created_at: string;
  cleared_at?: string | null;
  resolution?: string | null;
}

export interface OrderSupportCase {
  case_id: string;
  status: string;
  priority?: string;
  created_at: string;
  escalation?: { destination: string; reason?: string | null } | null;
}

/** Everything about one order that the desks show. Ages count from `generated_at`. */
export interface OrderWorkspace {
  generated_at: string;
  order: OrderIdentity & {
    state: string;
    /** Says more than `state` where present. */
    effective_state?: string | null;
    fulfillment_type: string;
    created_at: string;
    state_entered_at: string;
  };
  customer?: {
    display_name: string;
    business_buyer: boolean;
    delivery_ward?: string | null;
    city?: string | null;
  };
  lines: OrderLine[];
  flags: OrderFlag[];
  payments: {
    payment_intent_id: string;
    amount: string;
    provider: string;
    state: string;
    created_at: string;
  }[];
  support_cases?: OrderSupportCase[] | null;
  /** Newest first. */
  timeline: { at: string; event: string; actor?: string | null; detail?: string | null }[];
  /** The most events that the service gives. */
  timeline_capped_at: number;
}

export const getOrderWorkspace = (orderId: string) =>
  get<OrderWorkspace>(path`/operations/orders/${orderId}/workspace`);
