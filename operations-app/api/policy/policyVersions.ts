import { get, getOrNothing, path, post, type StillSo } from '../request';

export interface CommissionPolicy {
  commission_policy_id: string;
  /** The rates are fractions, as decimal texts. */
  commission_rate: string;
  delivery_commission_rate: string;
  effective_from: string;
  /** Nothing for the version in force. */
  effective_to?: string | null;
}

export const getCommissionPolicies = (categoryId: string) =>
  get<CommissionPolicy[]>(path`/operations/policy/commission?categoryId=${categoryId}`);

export interface NewCommissionPolicy {
  categoryId: string;
  /** The rates are fractions, as decimal texts. */
  commissionRate: string;
  deliveryCommissionRate: string;
  effectiveFrom: string;
}

export const setCommissionPolicy = (policy: NewCommissionPolicy, still: StillSo) =>
  post('/operations/policy/commission', policy, still);

export interface AgentPolicy {
  /** The most that the tool may approve by itself; nothing for no cap. */
  max_auto_approve_amount?: string | null;
  effective_from: string;
}

/** The version of an assistant tool's policy that is in force at a time, if there is one. */
export const getAgentPolicy = (toolName: string, atDate: string) =>
  getOrNothing<AgentPolicy>(path`/operations/policy/agent?toolName=${toolName}&atDate=${atDate}`);

export interface NewAgentPolicy {
  toolName: string;
  /** Left out for no cap. */
  maxAutoApproveAmount?: string;
  effectiveFrom: string;
}

export const setAgentPolicy = (policy: NewAgentPolicy, still: StillSo) =>
  post('/operations/policy/agent', policy, still);
