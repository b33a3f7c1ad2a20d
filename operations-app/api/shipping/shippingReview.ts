import { get, path, post, type StillSo } from '../request';

/** A listing that can't be sold yet, since its packed size must be looked at. */
export interface WaitingListing {
  /** The listing's id. */
  merchantProductId: string;
  name: string;
  merchantId: string;
  profile: {
    weightKg?: number | null;
    lengthCm?: number | null;
    widthCm?: number | null;
    heightCm?: number | null;
    measurementSource?: string | null;
    handlingConstraints: string[];
  };
}

type Waiting = { items: WaitingListing[] };

const waitingFor = (decision: string) => path`/operations/shipping-review?decision=${decision}`;

/** @param decision What they wait for, such as "SPECIAL_REVIEW_REQUIRED". */
export const listShippingReview = (decision: string) => get<Waiting>(waitingFor(decision));

export const verifyListingMeasurements = (listingId: string, still: StillSo) =>
  post(path`/operations/listings/${listingId}/measurement-verification`, { verified: true }, still);
