import { path, post, type StillSo } from '../request';

export interface LostParcel {
  /** What the merchant was paid for it. */
  merchant_paid?: string;
  note?: string;
}

/** The merchant is paid for it. */
export const recordLostInTransit = (orderLineId: string, reason: string, _still: StillSo) =>
  post<LostParcel>(path`/operations/order-lines/${orderLineId}/lost-in-transit`, { reason });
