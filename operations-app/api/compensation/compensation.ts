import { type Period, withPeriod } from '../period';
import { get, getText, path, post, put, type StillSo, withQuery } from '../request';

/** How often the screens with live earnings read them again. */
export const LIVE_REFRESH_MS = 15_000;

/** What a worker earned in one way. Amounts are texts in shillings, rates are fractions. */
export interface EarningCategory {
  category: string;
  label: string;
  /** The rates by which the shares of the period were counted. */
  appliedRates?: string[] | null;
  rate?: string | null;
  /** The rate for what is earned from today on. */
  currentRate?: string | null;
  baseDescription?: string | null;
  baseAmount: string;
  earned: string;
  pending: string;
  payable: string;
  paid: string;
  reversed: string;
  shares?: number | null;
}

export interface EarningRecord {
  commissionId: string;
  label?: string | null;
  kind: string;
  source?: { orderId?: string | null } | null;
  originalEarnedAt?: string | null;
  recordedAt: string;
  payrollMonth?: string | null;
  carriedFromMonth?: string | null;
  /** What the marketplace earned before the fee for collecting the payment. */
  grossBase?: string | null;
  collectionFee?: string | null;
  collectionFeeStatus?: string | null;
  base: string;
  rate: string;
  calculated: string;
  reversed: string;
  net: string;
  status: string;
  payrollReference?: string | null;
  note?: string | null;
}

export interface MyCompensation {
  asOf: string;
  period: { from: string };
  summary: {
    earned: string;
    pending: string;
    payable: string;
    paid: string;
    reversed: string;
    outstandingAdjustments?: string | null;
    availableForPayroll?: string | null;
  };
  byCategory: EarningCategory[];
  records?: EarningRecord[];
  /** Only the latest 500 came. */
  recordsTruncated?: boolean;
  invited?: {
    customers: number;
    merchants: number;
    deliveryPartners: number;
    pudoPartners: number;
  } | null;
  fulfilment?: {
    ordersAssigned?: number | null;
    eligibleOrdersHandled?: number | null;
    merchantCommissionBase: string;
    deliveryCommissionBase: string;
    pudoCommissionBase: string;
    advertisingExcluded: string;
    totalBase: string;
    earned: string;
  } | null;
  wards: { name: string; cityName?: string | null }[];
  customerGrowth?: {
    customersInvitedDirectly: number;
    customersThroughWardManagers: number;
    itemSpending: string;
    deliverySpending: string;
    pudoSpending: string;
    totalSpending: string;
    earned: string;
  } | null;
}

export const getMyCompensation = (period?: Period) =>
  get<MyCompensation>(withPeriod('/operations/compensation/me', period));

/** Amounts are texts in shillings. */
export interface FinanceCompensationReport {
  orders: number;
  revenue: {
    merchantCommission: string;
    deliveryCommission: string;
    pudoCommission: string;
    advertising: string;
    total: string;
  };
  customerSpending: { items: string; delivery: string; pudo: string; total: string };
  paymentFees: { estimate: string; actualReported: string };
  basis?: { compensation: string; revenue: string } | null;
  compensation: {
    total: string;
    pending: string;
    payable: string;
    paid: string;
    reversed: string;
    customerGrowthShare: string;
    outstandingRecoveries?: string | null;
    liability?: {
      accrued: string;
      payrollPayable: string;
      outstanding: string;
      payrollRecorded: string;
    } | null;
    byCategory: { category: string; label: string; amount: string }[];
    /** By the title of the worker. */
    byRole: { key: string; amount: string }[];
    byCity: { key: string; cityName?: string | null; amount: string }[];
    byWorker?: { key: string; workerName?: string | null; amount: string }[] | null;
    byMonth?: { key: string; amount: string }[] | null;
    periods?: { month: string; status: string; workers: number; total: string }[] | null;
  };
  /** Shares that were cut because all shares of an earning together may not exceed it. */
  allocationExceptions?:
    | { beneficiary: string; category?: string | null; count: number; shortfall: string }[]
    | null;
  /** What nobody was entitled to. */
  keptByVemora: { reason: string; amount: string }[];
  platformBalance: string;
  compensationPercentOfRevenue?: number | null;
  compensationPercentOfCustomerSpending?: number | null;
  note: string;
}

export const getFinanceCompensation = (period?: Period) =>
  get<FinanceCompensationReport>(withPeriod('/operations/compensation/finance', period));

/** @param kind "rows" for one line a share; left out for one line an order. */
export const downloadCompensationCsv = (period?: Period, kind?: string) =>
  getText(withQuery(withPeriod('/operations/compensation/finance/export', period), { kind }));

export interface CompensationReconciliationReport {
  ok: boolean;
  revenue: {
    bySource: { source: string; gross: string; reversed: string; net: string }[];
    eligibleRevenue: string;
    advertising: string;
  };
  costs: { actualCollectionFees: string; payoutDisbursementFees: string };
  allocations: { partnerReferral: string; employeeCompensation: string };
  remainingPlatformRevenue: string;
  workerLiability: { accrued: string; payrollPayable: string; payrollRecorded: string };
  partners: {
    operationalEarnings: { account: string; operationalEarnings: string }[];
    withdrawalsPaid: { count: number; amount: string };
    transactionFees: { net: string };
  };
  historicalGrossFeeExposure: { total: string };
  checks: {
    name: string;
    ok: boolean;
    expected?: string | number | null;
    actual?: string | number | null;
  }[];
}

export const getCompensationReconciliation = (period?: Period) =>
  get<CompensationReconciliationReport>(
    withPeriod('/operations/compensation/reconciliation', period),
  );

/** A payment whose collection fee is not known yet; the shares on it are not final. */
export interface UnreportedCollectionFee {
  paymentIntentId: string;
  orderId?: string | null;
  /** What was collected. */
  amount: string;
  providerReference?: string | null;
}

/** At most 500. */
export const getPendingCollectionFees = () =>
  get<UnreportedCollectionFee[]>('/operations/compensation/collection-fees');

export interface CollectionFee {
  /** In shillings, as it was typed; 0 when the provider took none. */
  feeAmount: string;
  /** Of the provider's statement. */
  reference: string;
}

export const confirmCollectionFee = (paymentIntentId: string, fee: CollectionFee, still: StillSo) =>
  post(path`/operations/compensation/collection-fees/${paymentIntentId}`, fee, still);

export interface CompensationRates {
  /** The rates are fractions. */
  categories: { category: string; label: string; base: string; rate: string | number }[];
  /** The worker may change them. */
  canSet: boolean;
  history: {
    rateId: string;
    effectiveFrom: string;
    category: string;
    rate: string;
    reason: string;
  }[];
}

export const getCompensationRates = () => get<CompensationRates>('/operations/affiliates/rates');

export interface CompensationRateChange {
  category: string;
  /** A fraction with six decimals, as text. */
  rate: string;
  reason: string;
}

export const setCompensationRate = (rate: CompensationRateChange, still: StillSo) =>
  put('/operations/affiliates/rates', rate, still);
