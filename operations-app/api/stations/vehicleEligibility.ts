import { get, put, type StillSo, withQuery } from '../request';

export interface ClassEligibility {
  vehicleClass: string;
  /** Null where nobody has set it. */
  enabled?: boolean | null;
  /** For how long an offer waits before this class sees it. */
  offerDelayMinutes?: number | null;
  /** "NATIONAL" where a city follows the national defaults. */
  scope?: string | null;
}

/** Which vehicles may carry one kind of delivery leg. */
export interface LegEligibility {
  legKind: string;
  /** The enabled classes; null where nothing restricts them. */
  allowed?: string[] | null;
  /** Without an enabled class such a delivery isn't offered. */
  required: boolean;
  classes: ClassEligibility[];
}

export interface EligibilityChange {
  policy_id: string;
  effective_from: string;
  /** Null while it is in force. */
  effective_to?: string | null;
  leg_kind: string;
  vehicle_class: string;
  enabled: boolean;
  /** Null for a national setting. */
  city_id?: string | null;
  reason: string;
}

export interface VehicleEligibility {
  current: LegEligibility[];
  history: EligibilityChange[];
  mayChange: boolean;
}

/** @param cityId Without one, the national defaults. */
export const getVehicleEligibility = (cityId?: string | null) =>
  get<VehicleEligibility>(withQuery('/operations/vehicle-eligibility', { cityId }));

export interface VehicleEligibilityRule {
  /** Null for the national setting. */
  cityId: string | null;
  legKind: string;
  vehicleClass: string;
  enabled: boolean;
  offerDelayMinutes: number;
  reason: string;
}

export const setVehicleEligibility = (rule: VehicleEligibilityRule, still: StillSo) =>
  put('/operations/vehicle-eligibility', rule, still);
