import type { CityPair } from '../intercity/intercityRoutes';
import { get, path, post, put, putOrAsk, type StillSo, withQuery } from '../request';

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

/** How many partners there are, by the state of their accounts. */
export interface PartnersOverview {
  merchants: {
    ACTIVE: number;
    PENDING: number;
    SUSPENDED: number;
    /** Null where the worker may not see them. */
    pending_applications?: number | null;
  };
  riders: { ACTIVE: number; SUSPENDED: number; online: number; on_delivery: number };
  /** Transfer points, by every state that there is. */
  pudos: Record<string, number>;
  /** Collection points. */
  pudo: { ACTIVE: number; INACTIVE: number; SUSPENDED: number };
  applications_note?: string | null;
}

export const getPartnersOverview = () => get<PartnersOverview>('/operations/partners/overview');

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

export interface PartnerPerformance {
  window_days: number;
  /** Of delivery partners. */
  deliveries_by_state?: Record<string, number>;
  /** Of all others. */
  order_lines_by_state?: Record<string, number>;
  /** What can't be told, and why. */
  unavailable?: string[];
  unavailable_reason?: string;
}

export interface PartnerWork {
  fulfillment_group_id: string;
  state: string;
  since: string;
  order_id?: string | null;
}

export interface PartnerActivity {
  at: string;
  event: string;
  actor_name?: string | null;
  actor_type: string;
  outcome: string;
  reason?: string | null;
}

/** Whether an action may be taken, and what it brings about. */
export interface PartnerActionOffer {
  allowed: boolean;
  effects: string[];
}

interface AnyPartnerProfile {
  id: string;
  name: string;
  /** The one that a suspension or reactivation must name. */
  version: number;
  geography?: { ward?: { name: string } | null; city?: { name: string } | null } | null;
  location?: { city?: { name: string } | null; address?: string | null } | null;
  /** Parcels held, and parcels to plan with. */
  capacity?: { current: number; capacity: number | null } | null;
  performance?: PartnerPerformance | null;
  unavailable?: string[] | null;
  operations?: {
    products_by_availability: Record<string, number>;
    staff_by_status: Record<string, number>;
  } | null;
  current_work?: PartnerWork[] | null;
  risk?: { open_signals: number } | null;
  disputes?: { open_orders: number } | null;
  live_map_agent_id?: string | null;
  documents_note?: string | null;
  /** The newest first. */
  activity?: PartnerActivity[] | null;
  actions?: {
    pause?: { reason: string } | null;
    suspend: PartnerActionOffer;
    reactivate: PartnerActionOffer;
  } | null;
}

export interface MerchantProfile extends AnyPartnerProfile {
  kind: 'merchant';
  status: { account: string };
  today?: Record<string, number> | null;
}

export interface RiderProfile extends AnyPartnerProfile {
  kind: 'rider';
  status: { account: string; availability: string; delivery: string };
  vehicle?: { class?: string | null; type?: string | null } | null;
  today?: Record<string, number> | null;
}

export interface NodeProfile extends AnyPartnerProfile {
  kind: 'node';
  /** "PUDO" for a transfer point, "PUDO_STATION" for a collection point. */
  node_type: string;
  status: string;
  today?: {
    inbound?: number | null;
    left?: number | null;
    in_paid_storage_days?: number | null;
  } | null;
  /** Sunday is 0. */
  hours?: { day_of_week: number; opens_at: string; closes_at: string }[];
}

export type PartnerProfile = MerchantProfile | RiderProfile | NodeProfile;

/** @param nodeType Needed for the kind "nodes", and only there. */
export const getPartnerProfile = (kind: PartnerKind, partnerId: string, nodeType = '') =>
  get<PartnerProfile>(
    kind === 'nodes'
      ? path`/operations/partners/nodes/${nodeType}/${partnerId}`
      : path`/operations/partners/${kind}/${partnerId}`,
  );

export const partnerAction = (
  kind: PartnerKind,
  partnerId: string,
  action: 'suspend' | 'reactivate',
  request: { reason: string; expectedVersion: number; confirm: true },
) => post(path`/operations/partners/${kind}/${partnerId}/${action}`, request, 'versioned');

/** An intercity route as a designation names it. */
export interface DesignatedRoute extends CityPair {
  originCityName?: string;
  destinationCityName?: string;
}

export interface RiderServiceScope {
  /** Without one they work inside one city. */
  serviceScope?: 'INTRACITY' | 'INTERCITY' | null;
  routes: DesignatedRoute[];
  /** Null until the partner has recorded them. */
  capacityKg?: number | null;
  capacityL?: number | null;
  /** Staff have confirmed the capacity. */
  capacityVerified: boolean;
}

export const getRiderServiceScope = (riderId: string) =>
  get<RiderServiceScope>(path`/operations/partners/riders/${riderId}/service-scope`);

export interface RiderServiceScopeChange {
  serviceScope: NonNullable<RiderServiceScope['serviceScope']>;
  /** None within one city. */
  routes: CityPair[];
  reason: string;
}

export const setRiderServiceScope = (
  riderId: string,
  change: RiderServiceScopeChange,
  still: StillSo,
) => put(path`/operations/partners/riders/${riderId}/service-scope`, change, still);

export const verifyRiderCapacity = (riderId: string, reason: string, still: StillSo) =>
  post(path`/operations/partners/riders/${riderId}/capacity-verify`, { reason }, still);

export interface PudoDesignation {
  /** Without one it handles the parcels of its city. */
  scope?: 'INTRACITY' | 'INTERCITY' | 'BOTH' | null;
  routes: DesignatedRoute[];
  cityId: string;
  /** What the partner has asked to be. */
  request?: { scope: string; note?: string | null } | null;
}

export const getPudoDesignation = (nodeId: string) =>
  get<PudoDesignation>(path`/operations/partners/nodes/PUDO/${nodeId}/intercity`);

export interface PudoDesignationChange {
  scope: NonNullable<PudoDesignation['scope']>;
  /** None within one city. */
  routes: CityPair[];
  reason: string;
}

export const setPudoDesignation = (nodeId: string, change: PudoDesignationChange, still: StillSo) =>
  putOrAsk(path`/operations/partners/nodes/PUDO/${nodeId}/intercity`, change, still);
