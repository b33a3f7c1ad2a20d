import { get, path, post } from './request';

export const getCommissionPolicies = (categoryId: string) =>
  get(path`/operations/policy/commission?categoryId=${categoryId}`);

export interface NewCommissionPolicy {
  categoryId: string;
  /** The rates are fractions, as decimal texts. */
  commissionRate: string;
  deliveryCommissionRate: string;
  effectiveFrom: string;
}

export const setCommissionPolicy = (policy: NewCommissionPolicy) =>
  post('/operations/policy/commission', policy);

/** The version of an assistant tool's policy that is in force at a time. */
export const getAgentPolicy = (toolName: string, atDate: string) =>
  get(path`/operations/policy/agent?toolName=${toolName}&atDate=${atDate}`);

export interface NewAgentPolicy {
  toolName: string;
  /** Left out for no cap. */
  maxAutoApproveAmount?: string;
  effectiveFrom: string;
}

export const setAgentPolicy = (policy: NewAgentPolicy) => post('/operations/policy/agent', policy);
