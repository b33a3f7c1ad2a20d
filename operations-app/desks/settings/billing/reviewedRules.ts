import type { AdvertisingBilling } from '../../../api/advertising';

/** The rules that the worker looked at before editing them. */
export interface ReviewedRules {
  /** The city; empty for the platform's default. */
  scope: string;
  /** Null where no version had been set. */
  policyId: string | null;
}

export interface RulesRead {
  data?: AdvertisingBilling;
  status: 'pending' | 'error' | 'success';
  fetchStatus: 'fetching' | 'paused' | 'idle';
}

export const currentPolicyId = ({ data }: RulesRead): string | null =>
  data?.policy?.policy_id ?? null;

/** Whether the rules in force are known for certain to be the ones that were looked at. */
export const stillCurrent = (
  reviewed: ReviewedRules | undefined,
  scope: string,
  read: RulesRead | undefined,
): boolean =>
  read?.status === 'success' &&
  read.fetchStatus === 'idle' &&
  reviewed?.scope === scope &&
  reviewed.policyId === currentPolicyId(read);
