// What the writes on payments and payouts make stale, which several desks offer.

import type { ReadFamily } from '../../../desk-kit/read/readFamilies';
import { OPERATIONAL_VIEW_KEYS } from '../../../desk-kit/write/operationalViews';
import type { Families } from '../../../desk-kit/write/refreshFamilies';

export const SHOWS_PAYOUTS: Families = [
  'settlement-batches',
  'finance-settlements',
  'finance-settlement',
];

const SHOWS_ORDERS: readonly string[] = [
  'order-detail',
  'ops-order-payments',
  ...OPERATIONAL_VIEW_KEYS,
];

/** A payment that turns out to be paid changes the ledger and the money home too, and moves its order. */
export const showsPayments = (family: ReadFamily): boolean =>
  family.startsWith('finance-') || SHOWS_ORDERS.includes(family);
