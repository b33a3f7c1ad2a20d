// A run is one vehicle that collects parcels for several pick-up points of a city.

import { get, path, post, withQuery } from './request';

export const listBatchPool = (cityId: string) =>
  get(path`/operations/pudo-batch-trips/pool?cityId=${cityId}`);

export const listBatchTrips = (cityId?: string) =>
  get(withQuery('/operations/pudo-batch-trips', { cityId }));

export const createBatchTrip = (run: { cityId: string; legIds: string[]; riderId?: string }) =>
  post('/operations/pudo-batch-trips', run);

export const cancelBatchTrip = (batchTripId: string) =>
  post(path`/operations/pudo-batch-trips/${batchTripId}/cancel`);
