import type { MapPosition } from '../liveMap/liveMap';
import type { LocationState } from '../orders/orderWorkspace';
import { get, path, put, type StillSo } from '../request';

/** The parts of the board that the service answers for. */
export type DispatchBoardTab = 'UNASSIGNED' | 'ASSIGNED' | 'PICKUP' | 'DELIVERY';

/** One delivery: the part of an order that one delivery partner carries. */
export interface DispatchBoardRow {
  fulfillment_group_id: string;
  order_id: string;
  merchant: { name: string; area: string | null };
  delivery_area?: string | null;
  state: string;
  state_entered_at: string;
  rider_assigned_at?: string | null;
  pickup_deadline_at?: string | null;
  /** When the delivery partner reached the merchant. */
  rider_arrived_at?: string | null;
  /** GPS confirmed the arrival. */
  rider_arrival_verified: boolean;
  merchant_ready_at?: string | null;
  rider?: { id: string; name: string | null; location_state: LocationState } | null;
  /** It travels in one vehicle with other deliveries. */
  shared_vehicle_load: boolean;
  warnings: { code: string; message: string }[];
  /** Where the merchant is. */
  pickup?: MapPosition | null;
}

/** Counts of the worker's whole area, whichever part of the board is read. */
export interface DispatchMetrics {
  waiting_for_rider: number;
  riders_available: number;
  riders_on_jobs: number;
  pickup_overdue: number;
  no_rider_accepted: number;
  delivery_failed: number;
  riders_with_location_not_current: number;
  oldest_waiting_ms?: number | null;
  average_waiting_ms?: number | null;
  age_buckets?: { label: string; count: number }[];
}

export interface DispatchBoard {
  rows: DispatchBoardRow[];
  metrics: DispatchMetrics;
  /** The most rows that the service gives; of more deliveries it gives the oldest. */
  capped_at: number;
}

export const getDispatchBoard = (tab: DispatchBoardTab) =>
  get<DispatchBoard>(path`/operations/dispatch/board?tab=${tab}`);

export type RiderStatus = 'AVAILABLE' | 'HEADING_TO_PICKUP' | 'DELIVERING' | 'OFF_SHIFT';

export interface DispatchRider {
  rider_id: string;
  /** How the live map knows them. */
  agent_id?: string | null;
  name?: string | null;
  vehicle_type: string;
  status: RiderStatus;
  city?: string | null;
  location_state: LocationState;
  location_updated_at?: string | null;
  /** Only their number counts here. */
  current_jobs: unknown[];
  can_take_more: boolean;
  position?: MapPosition | null;
}

export const getDispatchRiders = () =>
  get<{ riders: DispatchRider[] }>('/operations/dispatch/riders');

/** A delivery or a delivery partner that needs somebody's attention. */
export interface DispatchException {
  key: string;
  kind: string;
  title: string;
  /** "HIGH"; all else is medium. */
  severity: string;
  detail: string;
  since?: string | null;
  suggested_action: string;
  fulfillment_group_id?: string | null;
  order_id?: string | null;
  agent_id?: string | null;
}

export const getDispatchExceptions = () =>
  get<{ items: DispatchException[] }>('/operations/dispatch/exceptions');

/** How far the pickup of a further delivery may lie from the way of the first, in metres. */
export interface SecondPickupDistances {
  /** Around the first pickup. */
  firstPickupRadiusM: number;
  /** Beside the road from there to where the first delivery goes. */
  routeCorridorM: number;
}

export interface SecondPickupRule {
  rule: SecondPickupDistances;
  /** The largest value that either distance may take. */
  maxMeters: number;
  /** What holds until somebody changes the rule. */
  defaults: SecondPickupDistances;
  history: (SecondPickupDistances & { effectiveFrom: string; reason: string })[];
}

export const getSecondPickupRule = () =>
  get<SecondPickupRule>('/operations/dispatch/second-pickup-rule');

export interface SecondPickupRuleChange extends SecondPickupDistances {
  reason: string;
}

export const saveSecondPickupRule = (rule: SecondPickupRuleChange, still: StillSo) =>
  put('/operations/dispatch/second-pickup-rule', rule, still);

/** How often delivery partners were taken off deliveries. */
export interface RiderReleases {
  /** Counted by who did it and why, as codes. */
  riders: {
    riderId: string;
    total: number;
    byActor?: Record<string, number> | null;
    byReason?: Record<string, number> | null;
  }[];
  /** Those that merchants released. */
  merchants: { merchantId: string; total: number; byReason: Record<string, number> }[];
}

export const getRiderReleases = (days = 30) =>
  get<RiderReleases>(path`/operations/rider-releases?days=${days}`);
