// The partners and customers whom workers brought to the marketplace, and what they earn by them.

import { get, path, post, put, type StillSo, withQuery } from '../request';

/** Amounts are texts in shillings; a month is a label that the service chooses. */
export interface AffiliateFigures {
  customers: number;
  merchants: number;
  deliveryPartners: number;
  pudoPartners: number;
  totalAffiliates: number;
  /** What the marketplace itself earned from them. */
  currentMonthRevenue: string;
  currentMonthCommission: string;
  pendingCommission: string;
  finalizedCommission: string;
  reversedCommission: string;
  paidCommission: string;
  lifetimeCommission: string;
}

/** A month that has closed, with what it came to for one worker. */
export interface AffiliatePeriod {
  periodId: string;
  month: string;
  total: string;
  status: string;
  paidAt?: string | null;
  payrollReference?: string | null;
}

/** Somebody whom a worker brought to the marketplace. */
export interface AffiliateRow {
  entityType: string;
  entityId: string;
  name: string;
  status: string;
  attributedAt: string;
  /** Still this worker's, and not moved to another. */
  currentlyAssigned: boolean;
  revenueEvents: number;
  vemoraRevenue: string;
  currentMonthCommission: string;
  lifetimeCommission: string;
}

export interface CompensationGroup {
  group: string;
  currentMonth: string;
  pending: string;
  finalized: string;
  paid: string;
  lifetime: string;
}

export interface AffiliateSummary {
  month: string;
  summary: AffiliateFigures;
  /** Still to be taken from later earnings. */
  outstandingAdjustments?: string | null;
  compensationGroups?: CompensationGroup[];
  previousMonths?: { month: string; commission: string }[];
  months: AffiliatePeriod[];
  affiliates: AffiliateRow[];
  /** What people type who join by this worker. */
  code: string;
  /** One for each kind of person whom the worker may invite; without an address when there is none yet. */
  links: { entityType: string; url?: string | null }[];
}

export const getMyAffiliates = () => get<AffiliateSummary>('/operations/affiliates/me');

export type CommissionFilters = { month?: string; entityType?: string; entityId?: string };

/** One share of what the marketplace earned, or a correction of it. */
export interface AffiliateCommission {
  commissionId: string;
  kind: string;
  status: string;
  entityType?: string | null;
  entityName: string;
  stream: string;
  earnedAt: string;
  orderId: string;
  vemoraEarning: string;
  /** A fraction. */
  rate: string;
  commission: string;
  reversed: string;
  net: string;
  payrollMonth: string;
  paidAt?: string | null;
  payrollReference?: string | null;
  reason?: string | null;
}

export const listMyAffiliateCommissions = (filters: CommissionFilters = {}) =>
  get<AffiliateCommission[]>(withQuery('/operations/affiliates/me/commissions', filters));

export interface AffiliateWorker {
  operatorId: string;
  name: string;
  status: string;
  cityName?: string | null;
  currentAffiliates: number;
  currentMonthCommission: string;
  pendingCommission: string;
  finalizedCommission: string;
  paidCommission: string;
}

export const listAffiliateWorkers = () => get<AffiliateWorker[]>('/operations/affiliates/workers');

export interface WorkerAffiliates extends AffiliateSummary {
  worker?: { name: string; status: string } | null;
}

export const getWorkerAffiliates = (operatorId: string) =>
  get<WorkerAffiliates>(path`/operations/affiliates/workers/${operatorId}`);

export const listWorkerAffiliateCommissions = (
  operatorId: string,
  filters: CommissionFilters = {},
) =>
  get<AffiliateCommission[]>(
    withQuery(path`/operations/affiliates/workers/${operatorId}/commissions`, filters),
  );

/** A transfer that was made. */
export interface AffiliateTransfer {
  assignmentId: string;
  entityName: string;
  entityType: string;
  previousWorkerName?: string | null;
  workerName?: string | null;
  effectiveFrom: string;
  transferredByName?: string | null;
  reason?: string | null;
}

export const listAffiliateTransfers = () =>
  get<AffiliateTransfer[]>('/operations/affiliates/assignments?transfersOnly=true');

export interface NewAffiliateTransfer {
  entityType: string;
  entityId: string;
  toOperatorId: string;
  reason: string;
}

export const transferAffiliate = (transfer: NewAffiliateTransfer, _still: StillSo) =>
  post('/operations/affiliates/transfer', transfer);

/** A closed month of any worker. */
export interface WorkerPeriod extends AffiliatePeriod {
  workerName?: string | null;
  /** There once it was paid through a payroll payment. */
  paidVia?: string | null;
  paidAmount?: string | null;
  closedAt: string;
}

export const listAffiliatePeriods = () => get<WorkerPeriod[]>('/operations/affiliates/periods');

export const payAffiliatePeriod = (periodId: string, payrollReference: string) =>
  post(path`/operations/affiliates/periods/${periodId}/pay`, { payrollReference });

/** What was earned while the affiliate's worker wasn't active, so that nobody is paid for it. */
export interface UnallocatedCommission {
  commissionId: string;
  entityName: string;
  entityType: string;
  vemoraEarning: string;
  lastWorkerName?: string | null;
  earnedAt: string;
  orderId: string;
}

export const listUnallocatedCommissions = () =>
  get<UnallocatedCommission[]>('/operations/affiliates/unallocated');

export const getAffiliateRates = () => get('/operations/affiliates/rates');

export const setAffiliateRate = (rate: Record<string, unknown>, still: StillSo) =>
  put('/operations/affiliates/rates', rate, still);
