/**
 * Staff reads that must come from the service now, never from the device's copy. Each family lists
 * what may follow "/operations/" as the whole next segment of the path.
 */
const FINANCIAL = ['finance', 'treasury', 'payroll', 'compensation'];

const INTEGRITY = [
  'messaging-moderation',
  'product-videos',
  'chat-reports',
  'chat-settings',
  'marketplace-trust',
  'risk-desk',
  'risk-flags',
  'catalogue-proposals',
  'category-attributes',
];

const COMMUNICATION = [
  'support',
  'support-queue',
  'support-sla-policies',
  'worker-chats',
  'partner-chats',
  'assistant',
  'alerts',
  'alert-preferences',
  'briefing',
  'automation-rules',
];

const ADMINISTRATION = [
  'command-center',
  'search',
  'dashboard',
  'ops-metrics',
  'customer-growth',
  'policy',
  'operations-admins',
  'advertising-billing',
  'advertising',
  'campaigns',
  'launch-readiness',
  'event-delivery',
  'affiliates',
  'invite-earn',
  'compensation',
];

const OPERATIONAL = [
  'accounts',
  'applications',
  'merchant-accounts',
  'rider-identity',
  'pudo-identity',
  'agent-admission',
  'agent-registry',
  'asset-entitlements',
  'asset-listings',
  'delivery-service-rules',
  'delivery-schedule-rules',
  'delivery-overview',
  'intercity-routes',
  'trust-grants',
  'platform-events',
  'platform-campaigns',
  'workforce',
  'partners',
  'recruitment',
  'geography',
  'countries',
  'cities',
  'delivery-cities',
  'ward-desk',
  'ward-routes',
  'ward-route-vehicles',
  'customer-accounts',
  'my-work',
  'orders',
  'order-desk',
  'fulfilment-desk',
  'fulfillment-groups',
  'dispute-desk',
  'disputes',
  'item-returns',
  'refunds',
  'refund-queue',
  'refund-payouts',
  'refund-transaction-fees',
  'reconciliation',
  'settlements',
  'payment-alert-policies',
  'full-refund-approval-policy',
  'dispatch',
  'logistics',
  'intercity',
  'network',
  'station-deliveries',
  'station-requirements',
  'station-compliance',
  'pudo-batch-trips',
  'handoff-exceptions',
  'handover-exceptions',
  'merchant-delays',
  'rider-releases',
  'address-reviews',
  'delivery-ops-roles',
  'vehicle-eligibility',
  'vehicles',
  'c2c',
  'wholesale',
  'assets',
  'catalogue',
  'catalogue-diagnostics',
  'category-commission',
  'delivery-rates',
  'item-classes',
  'paid-placements',
  'field-mapping',
  'address-proximity-policy',
  'volumetric-weight-policy',
  'rider-telemetry-policy',
  'unreachable-customer-policy',
  'audit-export',
  'export',
  'exports',
];

const LEAD_SEGMENT = /^\/operations\/([^/?]*)/;
const ORDER_CHATS = /^\/operations\/orders\/[^/?]+\/chats(?:[/?]|$)/;

const leadsWith = (names: readonly string[]) => {
  const known = new Set(names);
  return (path: string): boolean => known.has(LEAD_SEGMENT.exec(path)?.[1] ?? '');
};

const leadsWithCommunication = leadsWith(COMMUNICATION);

export const requiresLiveFinancialRead = leadsWith(FINANCIAL);
export const requiresLiveIntegrityRead = leadsWith(INTEGRITY);
export const requiresLiveCommunicationRead = (path: string): boolean =>
  leadsWithCommunication(path) || ORDER_CHATS.test(path);
export const requiresLiveAdministrationRead = leadsWith(ADMINISTRATION);
export const requiresLiveOperationalRead = leadsWith(OPERATIONAL);
