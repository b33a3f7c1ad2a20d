// The timers of support cases, and what is done by itself when a case is opened.

import { get, path, post, type StillSo } from '../request';

type Priority = 'LOW' | 'NORMAL' | 'HIGH' | 'URGENT';

export interface SlaPolicies {
  active: {
    support_sla_policy_id: string;
    category?: string | null;
    priority?: Priority | null;
    first_response_minutes?: number | null;
    resolution_minutes?: number | null;
  }[];
  /** What staff read while no timer is active. */
  when_not_set: string;
}

export const getSlaPolicies = () => get<SlaPolicies>('/operations/support-sla-policies');

export interface NewSlaPolicy {
  /** Null for any category, and likewise for any priority. */
  category: string | null;
  priority: Priority | null;
  /** Minutes as they were typed. */
  first_response_minutes: string | null;
  resolution_minutes: string | null;
  reason: string;
}

/** In place of the timer for the same cases, if there is one. */
export const setSlaPolicy = (policy: NewSlaPolicy, still: StillSo) =>
  post('/operations/support-sla-policies', policy, still);

export const endSlaPolicy = (policyId: string, reason: string, still: StillSo) =>
  post(path`/operations/support-sla-policies/${policyId}/end`, { reason }, still);

interface AutomationConditions {
  category?: string;
  priority?: string;
}

export interface AutomationRule {
  rule_id: string;
  name: string;
  enabled: boolean;
  /** A preview only records what it would have done. */
  mode: 'PREVIEW' | 'ACTIVE';
  version: number;
  conditions: AutomationConditions;
  action: 'TAG' | 'ALERT';
  action_params: { tag?: string; operator_id?: string };
  runs: { outcome: string }[];
}

export const getAutomationRules = () => get<AutomationRule[]>('/operations/automation-rules');

export type NewAutomationRule = {
  name: string;
  trigger: 'SUPPORT_CASE_OPENED';
  conditions: AutomationConditions;
} & (
  | { action: 'TAG'; action_params: { tag: string } }
  | { action: 'ALERT'; action_params: { operator_id: string } }
);

/** The new rule starts switched off, in preview. */
export const createAutomationRule = (rule: NewAutomationRule) =>
  post('/operations/automation-rules', rule);

/** Of the last cases checked, how many the rule would have acted on. */
export const previewAutomationRule = (ruleId: string) =>
  get<{ checked: number; would_act_on: number }>(
    path`/operations/automation-rules/${ruleId}/preview`,
  );

export type AutomationRuleChange = ({ enabled: boolean } | { mode: 'PREVIEW' | 'ACTIVE' }) & {
  expectedVersion: number;
  reason: string;
};

export const setAutomationRuleState = (ruleId: string, change: AutomationRuleChange) =>
  post(path`/operations/automation-rules/${ruleId}/state`, change, 'versioned');
