import { get, path, post, type StillSo, withQuery } from '../request';
import type {
  FinanceException,
  FinanceLedger,
  FinanceLedgerEntry,
  FinanceOverview,
  FinancePage,
  FinancePayment,
  FinancePaymentRow,
  FinancePos,
  FinancePosSale,
  FinanceProvider,
  FinanceReconciliation,
  FinanceRefund,
  FinanceRefundRow,
  InvoiceList,
  MerchantInvoices,
} from './financeRecords';
import type { FinanceSettlement, FinanceSettlements } from './settlementRecords';

// These lists are asked with a "?" also when no filter is set.

export type FinancePaymentFilters = {
  tab?: string;
  provider?: string;
  q?: string;
  page?: number;
  orderId?: string;
};

export type FinanceRefundFilters = { tab?: string; page?: number; q?: string };

export type FinanceSettlementFilters = FinanceRefundFilters & { partyId?: string };

export type FinanceReconciliationFilters = {
  /** Days, as YYYY-MM-DD. */
  from?: string;
  to?: string;
  provider?: string;
};

export type FinanceLedgerFilters = {
  orderId?: string;
  refundId?: string;
  batchId?: string;
  paymentId?: string;
  accountType?: string;
  entryType?: string;
  accountRef?: string;
  from?: string;
  to?: string;
  page?: number;
};

export const getFinanceOverview = () => get<FinanceOverview>('/operations/finance/overview');

export const getFinanceExceptions = () =>
  get<{ items: FinanceException[] }>('/operations/finance/exceptions');

export const getFinanceProviders = () =>
  get<{ providers: FinanceProvider[] }>('/operations/finance/providers');

export const listFinancePayments = (filters: FinancePaymentFilters) =>
  get<FinancePage<FinancePaymentRow>>(withQuery('/operations/finance/payments?', filters));

export const getFinancePayment = (paymentId: string) =>
  get<FinancePayment>(path`/operations/finance/payments/${paymentId}`);

export const listFinanceRefunds = (filters: FinanceRefundFilters) =>
  get<FinancePage<FinanceRefundRow>>(withQuery('/operations/finance/refunds?', filters));

export const getFinanceRefund = (refundId: string) =>
  get<FinanceRefund>(path`/operations/finance/refunds/${refundId}`);

export const listFinanceSettlements = (filters: FinanceSettlementFilters) =>
  get<FinanceSettlements>(withQuery('/operations/finance/settlements?', filters));

export const getFinanceSettlement = (batchId: string) =>
  get<FinanceSettlement>(path`/operations/finance/settlements/${batchId}`);

export const getFinanceReconciliation = (filters: FinanceReconciliationFilters) =>
  get<FinanceReconciliation>(withQuery('/operations/finance/reconciliation?', filters));

export const listFinanceLedger = (filters: FinanceLedgerFilters) =>
  get<FinanceLedger>(withQuery('/operations/finance/ledger?', filters));

export const getFinanceLedgerEntry = (entryId: string) =>
  get<FinanceLedgerEntry>(path`/operations/finance/ledger/${entryId}`);

export const getFinancePos = () => get<FinancePos>('/operations/finance/pos');

export const getFinancePosSale = (saleId: string) =>
  get<FinancePosSale>(path`/operations/finance/pos/sales/${saleId}`);

export const listMerchantInvoices = (status: InvoiceList) =>
  get<MerchantInvoices>(path`/operations/finance/merchant-invoices?status=${status}`);

/** @param payment The amount is a decimal text. */
export const recordMerchantInvoicePayment = (
  invoiceId: string,
  payment: { amount: string; reference: string },
  _still: StillSo,
) => post(path`/operations/finance/merchant-invoices/${invoiceId}/payment`, payment);
