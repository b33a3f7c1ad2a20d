import type { ReadFamily } from '../../../desk-kit/read/readFamilies';
import { OPERATIONAL_VIEW_KEYS } from '../../../desk-kit/write/operationalViews';

const OPERATIONAL: readonly string[] = OPERATIONAL_VIEW_KEYS;

/** What a decision on a refund changes: the money records, and wherever its order is followed. */
export const showsRefunds = (family: ReadFamily): boolean =>
  family.startsWith('finance-') || OPERATIONAL.includes(family);
