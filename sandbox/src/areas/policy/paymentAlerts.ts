/*
 * Keeps the limits from which failed payments raise an alert, checks them against fixed failure
 * rates, and shows past thresholds for full refunds. Reading, changing and checking share one list
 * made at setup, so a changed limit counts in the next check. The refund history is only read.
 */
import type {
  PaymentAlertCheck,
  PaymentAlertPolicy,
  PaymentAlertPolicyChange,
} from '../../../../operations-app/api/policy/paymentAlerts';
import type { FullRefundPolicy } from '../../../../operations-app/api/refunds/refunds';
import { type Area, bodyOf } from '../../area';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';

const ALERTS: PaymentAlertPolicy[] = [
  {
    policy_id: 'payment-alert-1',
    provider: 'MTN',
    failed_attempts_count: 5,
    window_minutes: 15,
    enabled: true,
  },
  {
    policy_id: 'payment-alert-2',
    provider: null,
    failed_attempts_count: 20,
    window_minutes: 60,
    enabled: false,
  },
];

/** How many payments fail in a minute. */
const FAILING = { MTN: 0.4, AIRTEL: 0.1 };

/**
 * Newest first, and each period ends at the moment the next one begins.
 */
const REFUND_RULES: FullRefundPolicy['history'] = [
  {
    threshold: '150000',
    currency: 'UGX',
    effective_from: '2025-09-01T06:00:00Z',
    effective_to: '2026-02-14T09:30:00Z',
  },
  {
    threshold: '100000',
    currency: 'UGX',
    effective_from: '2025-03-10T07:15:00Z',
    effective_to: '2025-09-01T06:00:00Z',
  },
];

/**
 * Missing text, zero, a negative number and text that is no number all fail the comparison, since
 * NaN > 0 is false, and are refused.
 */
const countIn = (text = ''): number =>
  Number(text) > 0 ? Number(text) : refuse(400, 'Give both numbers, above 0.');

/** From when on finance is told of failed payments, and who approves full refunds. */
export const paymentAlerts: Area = (app) => {
  // Each policy is copied because a change overwrites it in place; otherwise one setup would alter
  // the starting values of the next.
  const alerts = ALERTS.map((alert) => ({ ...alert }));

  app.get('/operations/payment-alert-policies', (c) => c.json(alerts));

  app.put('/operations/payment-alert-policies', async (c) => {
    moduleHoldersOnly(c.var.person, 'POLICIES');
    const sent = await bodyOf<PaymentAlertPolicyChange>(c);
    const { provider = null, enabled = false } = sent;
    // Both numbers are checked while this is built, before the list is touched, so a refused
    // change leaves the old policy whole.
    const setting = {
      provider,
      window_minutes: countIn(sent.window_minutes),
      failed_attempts_count: countIn(sent.failed_attempts_count),
      enabled,
    };
    // One policy per provider, where null stands for all of them together and matches only null. A
    // known policy keeps its id, as the setting brings none.
    const known = alerts.find((alert) => alert.provider === provider);
    if (known) Object.assign(known, setting);
    else alerts.push({ ...setting, policy_id: `payment-alert-${Date.now()}` });
    return c.json({});
  });

  app.get('/operations/payment-alert-policies/check', (c) =>
    c.json<PaymentAlertCheck>({
      policies: alerts.map(({ policy_id, provider, window_minutes, failed_attempts_count }) => {
        // A policy without a provider adds up both rates: 0.5 a minute over 60 minutes gives 30,
        // which reaches its limit of 20. MTN gives 0.4 × 15 = 6 against 5. Policies that are off
        // are worked out too.
        const perMinute = provider ? FAILING[provider] : FAILING.MTN + FAILING.AIRTEL;
        const failed = Math.round(perMinute * window_minutes);
        return {
          policy_id,
          provider,
          failed,
          window_minutes,
          threshold: failed_attempts_count,
          reached: failed >= failed_attempts_count,
        };
      }),
    }),
  );

  app.get('/operations/full-refund-approval-policy', (c) =>
    c.json<FullRefundPolicy>({ history: REFUND_RULES }),
  );
};
