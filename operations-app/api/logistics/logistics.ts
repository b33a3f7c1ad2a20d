import { get, path, post, type StillSo } from '../request';

/** A problem with one parcel that somebody must decide on. */
export interface LogisticsCase {
  case_id: string;
  kind: string;
  status: string;
  order_id: string;
  fulfillment_group_id: string;
  created_at: string;
  reason: string;
  blocked_reason?: string | null;
  /** What makes it wait for a worker. */
  action_reason?: string | null;
}

/** An intercity booking whose departure was changed or cancelled. */
export interface RebookingEntry {
  booking_id: string;
  order_id: string;
  fulfillment_group_id: string;
  /** "YYYY-MM-DD". */
  departure_date: string;
  schedule_id: string;
  action_reason?: string | null;
}

export interface LogisticsQueue {
  /** At most 200, as the bookings. */
  cases: LogisticsCase[];
  bookings: RebookingEntry[];
}

export const getLogisticsQueue = () => get<LogisticsQueue>('/operations/logistics/action-queue');

export interface LogisticsCaseEvent {
  event_id: string;
  occurred_at: string;
  event_type: string;
  actor_type: string;
  actor_id?: string | null;
}

export interface LogisticsCaseRecord {
  case: LogisticsCase & {
    version: number;
    /** The seller. */
    merchant_id?: string | null;
  };
  history: LogisticsCaseEvent[];
}

export const getLogisticsCase = (caseId: string) =>
  get<LogisticsCaseRecord>(path`/operations/logistics/cases/${caseId}`);

export interface LogisticsCaseDecision {
  decision: 'RETRY' | 'RECHECK' | 'CLOSE';
  reason: string;
  /** Another pick-up point than the present one. */
  stationId?: string;
}

export const resolveLogisticsCase = (
  caseId: string,
  decision: LogisticsCaseDecision,
  still: StillSo,
) => post(path`/operations/logistics/cases/${caseId}/resolve`, decision, still);

export interface ReturnApproval {
  carrierAgentId: string;
  destinationType: 'MERCHANT';
  /** The merchant's id. */
  destinationId: string;
  note: string;
}

export const approveReturnToOrigin = (caseId: string, approval: ReturnApproval, still: StillSo) =>
  post(path`/operations/logistics/cases/${caseId}/approve-return`, approval, still);

/** A rule that only the owner of the marketplace can decide. */
export interface OwnerRuleDecision {
  key: string;
  /** Nothing while the owner hasn't decided. */
  decision?: { value: unknown; approved_at: string } | null;
}

export const listLogisticsPolicyDecisions = () =>
  get<OwnerRuleDecision[]>('/operations/logistics/policy-decisions');

export const recordLogisticsPolicyDecision = (
  decision: { key: string; decision: string },
  still: StillSo,
) => post('/operations/logistics/policy-decisions', decision, still);

/** What one vehicle carries of a parcel. */
export interface SplitLeg {
  leg_id: string;
  /** Counted from 0. */
  parallel_index: number;
  items: { quantity: number; name: string }[];
  status: string;
  failed: boolean;
  agent_id?: string | null;
  vehicle_id?: string | null;
  /** Who has the goods now. */
  custody: { holder_type: string };
  customer_confirmed: boolean;
}

/** How a parcel is divided among vehicles; with one leg or none it isn't. */
export interface SplitPlan {
  parent: { order_id: string; state: string; pin_confirmed: boolean };
  /** All legs in one word. */
  rollup: string;
  legs: SplitLeg[];
  items: { order_line_item_id: string; name: string; quantity: number }[];
}

export const getSplitPlan = (groupId: string) =>
  get<SplitPlan>(path`/operations/logistics/groups/${groupId}/split-plan`);

export interface NewSplitPlan {
  reason: string;
  legs: {
    agentId: string;
    vehicleId: string;
    items: { orderLineItemId: string; quantity: number }[];
  }[];
}

export const createSplitPlan = (groupId: string, plan: NewSplitPlan) =>
  post(path`/operations/logistics/groups/${groupId}/split-plan`, plan);

export const reportSplitLegFailed = (legId: string, reason: string, still: StillSo) =>
  post(path`/operations/logistics/split-legs/${legId}/failed`, { reason }, still);

export type SplitLegResolution =
  | { action: 'RESUME'; reason: string }
  | {
      action: 'REASSIGN';
      reason: string;
      agentId: string;
      vehicleId: string;
      custodyReturnedToMerchant: boolean;
      evidenceRef?: string;
    };

export const resolveSplitLeg = (legId: string, resolution: SplitLegResolution, still: StillSo) =>
  post(path`/operations/logistics/split-legs/${legId}/resolve`, resolution, still);

/** A collection point with room for a parcel that could not be delivered. */
export interface RerouteStation {
  station_id: string;
  operator_name: string;
  free_slots: number;
}

export const listRerouteStations = (groupId: string) =>
  get<RerouteStation[]>(path`/operations/logistics/groups/${groupId}/reroute-stations`);

export const proposeReroute = (groupId: string, reroute: { stationId: string; reason: string }) =>
  post(path`/operations/logistics/groups/${groupId}/reroute`, reroute);

export const requestReturnToOrigin = (groupId: string, reason: string) =>
  post(path`/operations/logistics/groups/${groupId}/return`, { reason });
