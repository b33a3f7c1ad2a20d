import type { Families } from '../../../desk-kit/write/refreshFamilies';

/** What a change to the platform's packed weights and sizes makes stale, wherever it is made. */
export const SHOWS_PACKED_SIZES = [
  'measurement-profiles',
  'measurement-detail',
  'measurement-alerts',
  'restaurant-packaging',
  // Names each level's default.
  'shipping-policy',
  'shipping-defaults-coverage',
  'shipping-gaps',
  // It may wait for the City Manager.
  'city-changes',
] as const satisfies Families;
