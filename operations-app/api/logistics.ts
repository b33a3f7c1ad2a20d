import { get, live, path, post } from './request';

export const getLogisticsQueue = () => get('/operations/logistics/action-queue', live);

export const getLogisticsCase = (caseId: string) =>
  get(path`/operations/logistics/cases/${caseId}`, live);

export interface LogisticsCaseDecision {
  decision: 'RETRY' | 'RECHECK' | 'CLOSE';
  reason: string;
  /** Another pick-up point than the present one. */
  stationId?: string;
}

export const resolveLogisticsCase = (caseId: string, decision: LogisticsCaseDecision) =>
  post(path`/operations/logistics/cases/${caseId}/resolve`, decision);

export interface ReturnApproval {
  carrierAgentId: string;
  destinationType: 'MERCHANT';
  /** The merchant's id. */
  destinationId: string;
  note: string;
}

export const approveReturnToOrigin = (caseId: string, approval: ReturnApproval) =>
  post(path`/operations/logistics/cases/${caseId}/approve-return`, approval);

export const listLogisticsPolicyDecisions = () =>
  get('/operations/logistics/policy-decisions', live);

export const recordLogisticsPolicyDecision = (decision: { key: string; decision: string }) =>
  post('/operations/logistics/policy-decisions', decision);

export const getSplitPlan = (groupId: string) =>
  get(path`/operations/logistics/groups/${groupId}/split-plan`, live);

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

export const reportSplitLegFailed = (legId: string, reason: string) =>
  post(path`/operations/logistics/split-legs/${legId}/failed`, { reason });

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

export const resolveSplitLeg = (legId: string, resolution: SplitLegResolution) =>
  post(path`/operations/logistics/split-legs/${legId}/resolve`, resolution);

export const listRerouteStations = (groupId: string) =>
  get(path`/operations/logistics/groups/${groupId}/reroute-stations`, live);

export const proposeReroute = (groupId: string, reroute: { stationId: string; reason: string }) =>
  post(path`/operations/logistics/groups/${groupId}/reroute`, reroute);

export const requestReturnToOrigin = (groupId: string, reason: string) =>
  post(path`/operations/logistics/groups/${groupId}/return`, { reason });
