/** What the desk shows, in the order in which it is chosen. */
export const SALES_VIEWS = [
  { value: 'MODERATION', label: 'Moderation queue' },
  { value: 'LISTINGS', label: 'Listings' },
  { value: 'RETURNS', label: 'Returns and unclaimed' },
  { value: 'UNCOLLECTED', label: 'Not collected by buyer' },
  { value: 'REPORTS', label: 'Reports from customers' },
  { value: 'SETTINGS', label: 'Settings' },
  { value: 'HANDLING_FEES', label: 'PUDO handling fee' },
  { value: 'DELIVERY_RATES', label: 'Delivery rates (C2C)' },
  { value: 'LOCAL_TRANSFERS', label: 'Local transfers (intercity)' },
  { value: 'CATEGORIES', label: 'Categories' },
  { value: 'CITIES', label: 'Cities' },
  { value: 'REPORT', label: 'C2C report' },
  { value: 'AUDIT', label: 'Audit' },
] as const;

export type PersonalSalesView = (typeof SALES_VIEWS)[number]['value'];

export const salesViewOf = (asked: string | undefined): PersonalSalesView =>
  SALES_VIEWS.find(({ value }) => value === asked)?.value ?? 'MODERATION';
