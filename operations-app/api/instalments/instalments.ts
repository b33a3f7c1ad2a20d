import { getNow, path, post, withQuery } from '../request';

/** A purchase that its buyer pays bit by bit. Amounts are decimal texts of shillings. */
export interface InstalmentPurchase {
  id: string;
  state: string;
  vertical?: string | null;
  /** Maybe not all of its item lines. */
  items: { quantity: number; name: string }[];
  itemCount: number;
  paid: string;
  remaining: string;
  total: string;
  /** By when it must be paid. */
  deadline?: string | null;
  /** The seller can't supply the item. */
  stockProblem: boolean;
  unresolvedPayments: number;
  unresolvedRefunds: number;
  heldStock?: string | number | null;
}

export interface InstalmentQueue {
  protectedAmount: string;
  needsReview: number;
  agreements: InstalmentPurchase[];
  /** Where the next page begins; absent on the last. */
  next?: string | null;
}

export interface InstalmentAgreement extends InstalmentPurchase {
  version: number;
  buyerId: string;
  sellerId?: string | null;
  orderId?: string | null;
  activatedAt?: string | null;
}

export interface InstalmentRecord {
  id: string;
  label: string;
  state: string;
  amount?: string | null;
  fee?: string | null;
  quantity?: number | null;
  date: string;
  note?: string | null;
  reason?: string | null;
  receiptId?: string | null;
  /** The worker or account that did it. */
  actorId?: string | null;
  refundState?: string | null;
}

export interface InstalmentDetail {
  agreement: InstalmentAgreement;
  records: InstalmentRecord[];
  next?: string | null;
}

export interface InstalmentEvidence {
  evidenceComplete: boolean;
  blockers: string[];
}

export type InstalmentAction = 'suspend' | 'resume' | 'extend';

export interface InstalmentControl {
  expectedVersion: number;
  reason: string;
  /** The new deadline in milliseconds since 1970, only to extend. */
  deadlineAt?: number;
}

/** @param cursor Where the page begins; the first one without. */
export const getInstalmentQueue = (filter: string, reference?: string, cursor?: string) =>
  getNow<InstalmentQueue>(
    withQuery(path`/operations/finance/instalments?filter=${filter}`, {
      id: reference,
      after: cursor,
    }),
  );

export const getInstalmentDetail = (purchaseId: string, section: string, cursor?: string) =>
  getNow<InstalmentDetail>(
    withQuery(path`/operations/finance/instalments/${purchaseId}?section=${section}`, {
      after: cursor,
    }),
  );

export const getInstalmentEvidence = (purchaseId: string) =>
  getNow<InstalmentEvidence>(path`/operations/finance/instalments/${purchaseId}/evidence`);

export const controlInstalment = (
  purchaseId: string,
  action: InstalmentAction,
  control: InstalmentControl,
) =>
  post(
    path`/operations/finance/instalments/${purchaseId}/control/${action}`,
    control,
    // Each extension counts from the last deadline, so a second one would give more time still.
    action === 'extend' ? { as: [] } : 'versioned',
  );
