/** The access modules that a worker can hold. The codes travel on the wire as written here. */
export const OPERATIONS_MODULES = [
  'AGENTS',
  'C2C',
  'COMMAND_CENTER',
  'ORDERS',
  'DISPATCH',
  'DISPUTES',
  'SUPPORT',
  'RISK',
  'MERCHANT_PARTNERS',
  'DELIVERY_PARTNERS',
  'PUDO_PARTNERS',
  'GEOGRAPHY',
  'POLICIES',
  'FINANCE',
  'WORKERS',
  'CHAT',
  'WARD_DESK',
  'CUSTOMER_GROWTH',
  'BUSINESS_DEVELOPMENT_PARTNER',
  'MOTORS',
  'PROPERTY',
] as const;
export type OperationsModule = (typeof OPERATIONS_MODULES)[number];

export const PARTNER_MODULES = [
  'MERCHANT_PARTNERS',
  'DELIVERY_PARTNERS',
  'PUDO_PARTNERS',
] as const satisfies readonly OperationsModule[];

/** Plain labels of the job; what a worker may do comes from the profile's modules, scope and rights. */
export const WORKER_TITLES = [
  'CEO',
  'COUNTRY_CEO',
  'CITY_MANAGER',
  'MERCHANT_PARTNER_OFFICER',
  'DELIVERY_PARTNER_OFFICER',
  'PUDO_PARTNER_OFFICER',
  'AGENTS_OFFICER',
  'WARD_MANAGER',
  'INTERCITY_DELIVERY_OFFICER',
  'FULFILMENT_OFFICER',
  'CUSTOMER_GROWTH_OFFICER',
  'SUPPORT_OFFICER',
  'RISK_OFFICER',
  'FINANCE_OFFICER',
] as const;
export type WorkerTitle = (typeof WORKER_TITLES)[number];

/** Why a delivery partner is taken off a delivery before pickup; OTHER asks for a written note. */
export const OPS_RELEASE_REASONS = [
  { value: 'REBALANCING', label: 'Rebalancing' },
  { value: 'RIDER_UNRESPONSIVE', label: 'Delivery Partner unresponsive' },
  { value: 'SAFETY', label: 'Safety' },
  { value: 'CUSTOMER_REQUEST', label: 'Customer request' },
  { value: 'OTHER', label: 'Other (say why)' },
] as const;
export type ReleaseReason = (typeof OPS_RELEASE_REASONS)[number]['value'];

export const EXPORT_DATASETS = ['orders', 'refunds', 'settlement-batches', 'fees'] as const;
export type ExportDataset = (typeof EXPORT_DATASETS)[number];

const KEEPS_CAPITALS = new Set(['PUDO', 'CEO']);

/** The display words of a worker title or module code. */
export function workLabel(code: string | null | undefined, fallback = 'No title'): string {
  if (!code) return fallback;
  if (code === 'CUSTOMER_GROWTH_OFFICER') return 'City Customer Growth Officer';
  return code
    .split('_')
    .map((word) =>
      KEEPS_CAPITALS.has(word) ? word : word.slice(0, 1) + word.slice(1).toLowerCase(),
    )
    .join(' ');
}
