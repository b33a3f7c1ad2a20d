// Parcels that wait at a pick-up point for their customer, and their way back to the seller.

import { get, path, post, withFormQuery } from './request';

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
