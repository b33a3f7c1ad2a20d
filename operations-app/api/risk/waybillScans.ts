import { post } from '../request';

interface Holder {
  type: string;
  id: string;
}

/** Where a parcel was seen, against where it should be by its record. */
export interface WaybillSighting {
  waybill: string;
  orderId: string;
  scannedAt: string;
  note?: string | null;
  sightings: { matches: boolean; holder?: Holder | null; seenWith: Holder }[];
}

export const recordWaybillSighting = (sighting: { code: string; toType: string; toId: string }) =>
  post<WaybillSighting>('/operations/waybill-scans', sighting, 'same again');
