import { get, put, type StillSo, withQuery } from '../request';

/** One version of the decisions that advertising is billed by. */
export interface AdvertisingBillingVersion {
  policy_id: string;
  effective_from: string;
  set_by_operator_id?: string;
  charges_enabled: boolean;
  attribution_window_hours?: number | string | null;
  attribution_model?: string | null;
  qualifying_states?: string[] | null;
  fee_basis?: string | null;
  fee_rate?: number | string | null;
  discount_treatment?: string | null;
  reversal_rule?: string | null;
  vat_treatment?: string | null;
  statement_terms?: string | null;
  dispute_process?: string | null;
}

export interface AdvertisingBilling {
  active: boolean;
  /** The service's own switch, which no worker can turn. */
  switchOn: boolean;
  /** Names of the decisions that are not approved yet. */
  missing: string[];
  policy?: AdvertisingBillingVersion | null;
}

/** @param cityId Left out for the platform's default. */
export const getAdvertisingBilling = (cityId?: string) =>
  get<AdvertisingBilling>(withQuery('/operations/advertising-billing', { cityId }));

export interface AdvertisingBillingPolicy {
  cityId?: string;
  chargesEnabled: boolean;
  attributionWindowHours?: string;
  attributionModel?: string;
  qualifyingStates?: string[];
  feeBasis?: string;
  feeRate?: string;
  discountTreatment?: string;
  reversalRule?: string;
  vatTreatment?: string;
  statementTerms?: string;
  disputeProcess?: string;
}

export const setAdvertisingBillingPolicy = (policy: AdvertisingBillingPolicy, still: StillSo) =>
  put('/operations/advertising-billing/policy', policy, still);

export interface AdvertisingAccount {
  merchant_id: string;
  currency?: string;
  balance?: string;
}

export const listAdvertisingAccounts = () =>
  get<AdvertisingAccount[]>('/operations/advertising/accounts');
