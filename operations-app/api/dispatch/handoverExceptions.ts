import { get, path, post, type StillSo } from '../request';

/** A parcel that its receiver did not take over from whoever brought it. */
export interface HandoverExceptionItem {
  item_id: string;
  /** MISSING, DAMAGED or WRONG_PARCEL. */
  decision: string;
  /** RIDER, PUDO or PUDO_STATION. */
  sender: { type: string };
  receiver: { type: string };
  decided_at?: string | null;
  /** The receiver's own words. */
  note?: string | null;
  /** Each address is complete, or a path on the service. */
  photos?: { photo_id: string; url: string }[];
  order_id?: string | null;
}

export const getHandoverExceptions = () =>
  get<HandoverExceptionItem[]>('/operations/handover-exceptions');

export const resolveHandoverException = (itemId: string, resolution: string, still: StillSo) =>
  post(path`/operations/handover-exceptions/${itemId}/resolve`, { resolution }, still);
