import type { CityPair } from './intercity';
import { get, path, post, put, withQuery } from './request';

/** "nodes" are pick-up and drop-off points. */
export type PartnerKind = 'merchants' | 'riders' | 'nodes';

export interface PartnerFilters {
  page?: number;
  q?: string;
  status?: string;
  availability?: string;
  work?: string;
  type?: string;
}

export const getPartnersOverview = () => get('/operations/partners/overview');

export interface PartnerRow {
  id: string;
  name: string;
  /** The state of a merchant or a PUDO. */
  status?: string;
  /** The state of the account, which delivery partners always have. */
  account?: string;
  availability?: string | null;
  /** Only of PUDOs: "PUDO" or "PUDO_STATION". */
  node_type?: string;
  city?: { name: string } | null;
  ward?: { name: string } | null;
  vehicle?: string | null;
  phone?: string | null;
  active_deliveries?: number | null;
  /** Only of PUDOs: parcels to plan with, and parcels held. */
  capacity?: number | null;
  current?: number;
  order_lines_window?: number | null;
  open_dispute_lines?: number | null;
  open_risk_signals?: number;
}

export interface PartnerRegistryPage {
  rows: PartnerRow[];
  /** On all pages. */
  total: number;
  page_size: number;
  /** The days in which the order lines of a row are counted. */
  window_days: number;
}

export const listPartners = (kind: PartnerKind, filters: PartnerFilters = {}) => {
  const { page = 1, q, status, availability, work, type } = filters;
  const list = path`/operations/partners/${kind}?page=${page}`;
  return get<PartnerRegistryPage>(withQuery(list, { q, status, availability, work, type }));
};

/** @param nodeType Needed for the kind "nodes", and only there. */
export const getPartnerProfile = (kind: PartnerKind, partnerId: string, nodeType = '') =>
  get(
    kind === 'nodes'
      ? path`/operations/partners/nodes/${nodeType}/${partnerId}`
      : path`/operations/partners/${kind}/${partnerId}`,
  );

export const partnerAction = (
  kind: PartnerKind,
  partnerId: string,
  action: 'suspend' | 'reactivate',
  request: { reason: string; expectedVersion: number; confirm: true },
) => post(path`/operations/partners/${kind}/${partnerId}/${action}`, request);

export const getRiderServiceScope = (riderId: string) =>
  get(path`/operations/partners/riders/${riderId}/service-scope`);

export interface RiderServiceScope {
  serviceScope: 'INTRACITY' | 'INTERCITY';
  /** None within one city. */
  routes: CityPair[];
  reason: string;
}

export const setRiderServiceScope = (riderId: string, scope: RiderServiceScope) =>
  put(path`/operations/partners/riders/${riderId}/service-scope`, scope);

export const verifyRiderCapacity = (riderId: string, reason: string) =>
  post(path`/operations/partners/riders/${riderId}/capacity-verify`, { reason });

export const getPudoDesignation = (nodeId: string) =>
  get(path`/operations/partners/nodes/PUDO/${nodeId}/intercity`);

export interface PudoDesignation {
  scope: 'INTRACITY' | 'INTERCITY' | 'BOTH';
  /** None within one city. */
  routes: CityPair[];
  reason: string;
}

export const setPudoDesignation = (nodeId: string, designation: PudoDesignation) =>
  put(path`/operations/partners/nodes/PUDO/${nodeId}/intercity`, designation);
