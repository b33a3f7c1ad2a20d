// Parcels that wait at a pick-up point for their customer, and their way back to the seller.

import { get, path, post, withFormQuery, withQuery } from './request';

export interface PudoCollectionFilters {
  state?: string;
  overdueOnly?: boolean;
  exceptionsOnly?: boolean;
  stationId?: string;
}

export const listPudoCollections = (filters: PudoCollectionFilters = {}) => {
  const { state, overdueOnly, exceptionsOnly, stationId } = filters;
  const values = { state, overdueOnly, exceptionsOnly, stationId };
  return get(withFormQuery('/operations/network/pudo-collections', values));
};

export const getPudoCollection = (caseId: string) =>
  get(path`/operations/network/pudo-collections/${caseId}`);

export const recordPudoSellerReceipt = (
  caseId: string,
  receipt: { reason: string; evidence: string },
) => post(path`/operations/network/pudo-collections/${caseId}/seller-receipt`, receipt);

export const assignPudoReturnLeg = (
  returnLegId: string,
  assignment: { agentId: string; reason: string },
) => post(path`/operations/network/pudo-returns/${returnLegId}/assign`, assignment);

export const releasePudoReturnLeg = (returnLegId: string, agentId: string, reason: string) =>
  post(path`/operations/network/pudo-returns/${returnLegId}/release`, { agentId, reason });

/** A parcel that a customer should collect at a PUDO station, or didn't. */
export interface PudoCollectionCase {
  case_id: string;
  order_id: string;
  station_id: string;
  deadline_local_date: string | null;
  /** What went wrong last. */
  last_error: string | null;
}

export type PudoCollectionGroup =
  | 'approachingDeadline'
  | 'expired'
  | 'returnsAwaitingAssignment'
  | 'returnsInTransit'
  | 'returnsCompleted'
  | 'exceptions';

export type PudoDeadlines = Partial<Record<PudoCollectionGroup, PudoCollectionCase[]>>;

export const getPudoDeadlines = (cityId?: string) =>
  get<PudoDeadlines>(withQuery('/operations/pudo-collections/deadlines', { cityId }));
