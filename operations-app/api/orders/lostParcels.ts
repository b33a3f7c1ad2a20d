import { path, post } from '../request';

export interface LostParcel {
  /** What the merchant was paid for it. */
  merchant_paid: string;
  note: string;
}

export const recordLostInTransit = (orderLineId: string, reason: string) =>
  post<LostParcel>(path`/operations/order-lines/${orderLineId}/lost-in-transit`, { reason });
