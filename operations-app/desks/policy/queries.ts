import { queryOptions } from '@tanstack/react-query';
import { checkPaymentAlerts, getPaymentAlertPolicies } from '../../api/policy/paymentAlerts';
import { getAgentPolicy, getCommissionPolicies } from '../../api/policy/policyVersions';
import { getAutomationRules, getSlaPolicies } from '../../api/policy/supportRules';
import { getFullRefundPolicy } from '../../api/refunds/refunds';

declare global {
  interface ReadFamilies {
    'commission-policy': true;
    'agent-policy': true;
    'support-sla': true;
    'automation-rules': true;
    'payment-alert-policies': true;
    'payment-alert-check': true;
    'full-refund-policy': true;
  }
}

export const commissionPolicies = (categoryId: string) =>
  queryOptions({
    queryKey: ['commission-policy', categoryId],
    queryFn: () => getCommissionPolicies(categoryId),
  });

/** The rule of an assistant's tool that is in force at the moment of reading; null where there is none. */
export const agentPolicy = (toolName: string) =>
  queryOptions({
    queryKey: ['agent-policy', toolName],
    queryFn: async () => {
      const rule = await getAgentPolicy(toolName, new Date().toISOString());
      return { inForce: Object.keys(rule ?? {}).length ? rule : null };
    },
  });

export const supportTimers = queryOptions({
  queryKey: ['support-sla'],
  queryFn: getSlaPolicies,
});

export const automationRules = queryOptions({
  queryKey: ['automation-rules'],
  queryFn: getAutomationRules,
});

export const paymentAlerts = queryOptions({
  queryKey: ['payment-alert-policies'],
  queryFn: getPaymentAlertPolicies,
});

/** Read only when somebody asks for it. */
export const paymentAlertCheck = queryOptions({
  queryKey: ['payment-alert-check'],
  queryFn: checkPaymentAlerts,
  enabled: false,
  // Without a connection it fails, instead of waiting unseen under the lines of the check before.
  networkMode: 'always',
});

export const fullRefundPolicy = queryOptions({
  queryKey: ['full-refund-policy'],
  queryFn: getFullRefundPolicy,
});
