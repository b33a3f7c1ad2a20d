// Views of one order that not every worker may read.

import { get, path } from '../request';

export interface OrderPayments {
  order_total: string;
  flags: {
    more_than_one_paid_attempt: boolean;
    paid_amount_differs_from_total: boolean;
    open_attempts: number;
    oldest_open_minutes?: number;
  };
  attempts: {
    attempt_id: string;
    created_at: string;
    state: string;
    amount: string;
    /** Missing for a payment at the counter. */
    provider?: string | null;
    paying_number?: string | null;
    paid_by_someone_else: boolean;
    failure?: { code: string } | null;
    provider_reason?: string | null;
  }[];
  /** Payment links that were sent. */
  payment_requests: {
    payment_request_id: string;
    status: string;
    amount: string;
    expires_at: string;
  }[];
}

export const getOrderPayments = (orderId: string) =>
  get<OrderPayments>(path`/operations/orders/${orderId}/payments`);

export interface OrderTracking {
  parcels: {
    parcel_id?: string | null;
    merchant?: string | null;
    label: string;
    service?: string | null;
    /** Later than estimated. */
    late: boolean;
    live_location: { available: boolean; position_age_seconds?: number | null };
  }[];
  timeline: {
    sequence: number;
    at: string;
    label: string;
    source: string;
    merchant?: string | null;
  }[];
}

export const getOrderTracking = (orderId: string) =>
  get<OrderTracking>(path`/operations/orders/${orderId}/tracking`);

/** How delivery partners tried to reach the customer. */
export interface ContactAttempts {
  unreachable?: number;
  failed?: number;
  attempts: {
    session_id: string;
    opened_at: string;
    channel: string;
    outcome: string;
    note?: string | null;
  }[];
}

export const getContactAttempts = (orderId: string) =>
  get<ContactAttempts>(path`/operations/orders/${orderId}/contact-attempts`);
