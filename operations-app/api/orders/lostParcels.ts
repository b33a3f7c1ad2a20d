import { path, post, type StillSo } from '../request';

export interface LostParcel {
  /** What the merchant was paid for it. */
  merchant_paid: string;
  note: string;
}

export const recordLostInTransit = (orderLineId: string, reason: string, still: StillSo) =>
  post<LostParcel>(path`/operations/order-lines/${orderLineId}/lost-in-transit`, { reason }, still);
