import { getOrNothing, path } from '../request';

/** The family of a money record, as its address names it. */
export type MoneyRecordKind = 'payments' | 'refunds' | 'settlements' | 'ledger';

/** A decimal text; missing where the service holds no record of the amount. */
export type RecordedAmount = string | null | undefined;

/** What an amount was allocated to; without an item and a deal it isn't attributed. */
export interface Attributed {
  itemId?: string | null;
  dealId?: string | null;
  lineId?: string | null;
  attribution: string;
}

export interface AllocationPart extends Attributed {
  amount?: RecordedAmount;
}

interface PaymentReceipt {
  paymentId: string;
  status: string;
  currency: string;
  amount?: RecordedAmount;
  received?: RecordedAmount;
  collectionFeeStatus: string;
  confirmedCollectionFee?: RecordedAmount;
  postedCollectionFee?: RecordedAmount;
  issues: string[];
}

interface RefundCharge {
  refundId: string;
  payoutId: string;
  status: string;
  currency: string;
  providerReportedFee?: RecordedAmount;
  postedFee?: RecordedAmount;
  issues: string[];
}

interface PurchaseAllocation {
  itemId?: string | null;
  attribution: string;
  goods: string;
  delivery: string;
  subsidy: string;
  paidCommission?: RecordedAmount;
  subsidyCommission?: RecordedAmount;
}

export interface LineRefund {
  refundId: string;
  amount: string;
  payoutStatus: string;
  paidOut: string;
  transactionFee: string;
  issues: string[];
  allocation: {
    method: string;
    issues: string[];
    postedGoods?: RecordedAmount;
    postedDelivery?: RecordedAmount;
    returnDeduction: string;
    parts: (Attributed & {
      goods: string;
      delivery: string;
      unassigned: string;
      transactionFee: string;
    })[];
  };
}

export interface LineEntry {
  entryId: string;
  type: string;
  side: string;
  amount?: RecordedAmount;
  currency: string;
  account: string;
  issues: string[];
  paymentId?: string | null;
  batchId?: string | null;
  refundId?: string | null;
  reversesEntryId?: string | null;
  parts: AllocationPart[];
}

export interface ReportedLine {
  lineId: string;
  goods: string;
  originalDelivery: string;
  subsidy: string;
  issues: string[];
  items: PurchaseAllocation[];
  refunds: LineRefund[];
  entries: LineEntry[];
}

interface ReportBase {
  version: number;
  sourceAmountsReconcile: boolean;
  note: string;
  issues: string[];
}

export interface OrderReport extends ReportBase {
  orderId: string;
  orderNumber?: string | null;
  /** Parts of the original totals belong to no item. */
  hasUnassigned: boolean;
  totals: {
    currency: string;
    debit: string;
    credit: string;
    difference: string;
    unassigned: string;
  }[];
  payments: PaymentReceipt[];
  refundProviderFees: RefundCharge[];
  lines: ReportedLine[];
}

export interface PayoutReport extends ReportBase {
  /** Its presence alone makes this the report of a payout. */
  batchId: string | null;
  status: string;
  origin: string;
  currency: string;
  cash?: RecordedAmount;
  withdrawalFee?: RecordedAmount;
  linkedLedgerNet?: RecordedAmount;
  withdrawalFeePosted: string;
  withdrawalFeeReversed: string;
  specialistCash: string;
  specialistFee: string;
  snapshot: {
    issues: string[];
    cash: AllocationPart[];
    fee: AllocationPart[];
    carry: AllocationPart[];
    sourceEntries: string[];
  };
  providerCost: {
    amount?: RecordedAmount;
    currency: string;
    paidBy: string;
    entryId: string;
    parts: AllocationPart[];
  } | null;
}

export type ItemReconciliation = OrderReport | PayoutReport;

export const itemReconciliationPath = (kind: MoneyRecordKind, id: string): string =>
  path`/operations/finance/${kind}/${id}?itemLedger=true`;

export const getItemReconciliation = (kind: MoneyRecordKind, id: string) =>
  getOrNothing<{ itemLedger?: ItemReconciliation }>(itemReconciliationPath(kind, id));
