// A run is one vehicle that collects parcels for several pick-up points of a city.

import { get, path, post, type StillSo, withQuery } from '../request';

/** A parcel that waits at its merchant for a run. */
export interface BatchPoolLeg {
  legId: string;
  orderId: string;
  /** Where it goes. */
  stationName?: string | null;
  referenceCode: string;
}

export interface BatchTrip {
  batchTripId: string;
  /** "PLANNED" while it can still be cancelled. */
  status: string;
  /** Only their number counts here. */
  stops: unknown[];
}

export const listBatchPool = (cityId: string) =>
  get<BatchPoolLeg[]>(path`/operations/pudo-batch-trips/pool?cityId=${cityId}`);

export const listBatchTrips = (cityId?: string) =>
  get<BatchTrip[]>(withQuery('/operations/pudo-batch-trips', { cityId }));

export interface NewBatchTrip {
  cityId: string;
  legIds: string[];
  /** Left out to let the service find somebody. */
  riderId?: string;
}

export const createBatchTrip = (run: NewBatchTrip) => post('/operations/pudo-batch-trips', run);

export const cancelBatchTrip = (batchTripId: string, still: StillSo) =>
  post(path`/operations/pudo-batch-trips/${batchTripId}/cancel`, undefined, still);
