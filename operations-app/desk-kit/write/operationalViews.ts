import type { QueryClient } from '@tanstack/react-query';
import { refreshFamilies } from './refreshFamilies';

/**
 * The views that show where orders, deliveries, complaints, refunds and parcels stand. A write that
 * moves one of these refreshes them all.
 */
export const OPERATIONAL_VIEW_KEYS = [
  'order-workspace',
  'order-desk',
  'live-map',
  'command-center',
  'orders-by-state',
  'dispatch-board',
  'dispatch-riders',
  'dispatch-exceptions',
  'dispatch-candidates',
  'dispute-desk',
  'dispute-case',
  'my-work',
  'fulfilment-desk',
  'fulfilment-workspace',
  'ops-item-returns',
  'ops-item-return',
  'refund-queue',
  'logistics-queue',
  'logistics-case',
  'handover-exceptions',
  // Of these many are read only once: they would show the old state until the page is loaded again.
  'order-detail',
  'ops-order-payments',
  'ops-order-tracking',
  'ops-order-contacts',
  'ops-search',
  'dispatch-override',
  'rider-releases',
  'delivery-overview',
  'multi-leg-orders',
  'batch-pool',
  'batch-trips',
  'pudo-collections',
  'pudo-collection',
  'station-parcels',
  'station-in-transit',
  'intercity-parcels',
  'logistics-split',
  'logistics-stations',
  'ward-detail',
  // Whoever takes a parcel over is written to, and no longer who had it.
  'order-chats',
] as const;

declare global {
  interface ReadFamilies extends Record<(typeof OPERATIONAL_VIEW_KEYS)[number], true> {}
}

export const invalidateOperationalViews = (queries: QueryClient): Promise<void> =>
  refreshFamilies(queries, OPERATIONAL_VIEW_KEYS);
