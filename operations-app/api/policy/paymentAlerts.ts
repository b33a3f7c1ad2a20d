import { get, put, type StillSo } from '../request';

type PaymentProvider = 'MTN' | 'AIRTEL';

export interface PaymentAlertPolicy {
  policy_id: string;
  /** Null for all providers. */
  provider?: PaymentProvider | null;
  window_minutes: number;
  failed_attempts_count: number;
  enabled: boolean;
}

export const getPaymentAlertPolicies = () =>
  get<PaymentAlertPolicy[]>('/operations/payment-alert-policies');

export interface PaymentAlertPolicyChange {
  provider: PaymentProvider | null;
  /** Both numbers as they were typed. */
  window_minutes: string;
  failed_attempts_count: string;
  enabled: boolean;
  reason: string;
}

export const setPaymentAlertPolicy = (policy: PaymentAlertPolicyChange, still: StillSo) =>
  put('/operations/payment-alert-policies', policy, still);

export interface PaymentAlertCheck {
  policies: {
    policy_id: string;
    provider?: PaymentProvider | null;
    failed: number;
    window_minutes: number;
    threshold: number;
    reached: boolean;
  }[];
}

export const checkPaymentAlerts = () =>
  get<PaymentAlertCheck>('/operations/payment-alert-policies/check');
