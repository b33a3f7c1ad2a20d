import type { SavedCitySetting } from '../pricing/cityChanges';
import { get, path, post, type StillSo } from '../request';

/** Keeps two kinds of item apart, or asks something of the vehicle that carries one kind. */
export interface HandlingRule {
  rule_id: string;
  flag: string;
  /** Null where the rule is about vehicles. */
  other_flag?: string | null;
  separation: string;
  /** Equipment that the vehicle must have. */
  required_capability?: string | null;
  blocked_vehicle_classes: string[];
  reason: string;
  /** Null while it applies. */
  ended_at?: string | null;
}

export const listHandlingRules = () =>
  get<{ rules: HandlingRule[] }>('/operations/shipping-handling-rules');

export interface NewHandlingRule {
  /** The city whose City Manager approves. */
  cityId: string;
  flag: string;
  /** Empty for a rule about vehicles. */
  otherFlag: string;
  separation: 'SEPARATE_VEHICLE' | 'SEPARATE_PACKAGE';
  requiredCapability: string;
  blockedVehicleClasses: string[];
  reason: string;
}

export const addHandlingRule = (rule: NewHandlingRule) =>
  post<SavedCitySetting>('/operations/shipping-handling-rules', rule);

export const endHandlingRule = (ruleId: string, cityId: string, _still: StillSo) =>
  post(path`/operations/shipping-handling-rules/${ruleId}/end`, { cityId });
