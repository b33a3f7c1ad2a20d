import { keepPreviousData, queryOptions } from '@tanstack/react-query';
import {
  type FinanceLedgerFilters,
  type FinancePaymentFilters,
  type FinanceReconciliationFilters,
  type FinanceSettlementFilters,
  getFinanceExceptions,
  getFinanceLedgerEntry,
  getFinanceOverview,
  getFinancePayment,
  getFinancePos,
  getFinancePosSale,
  getFinanceProviders,
  getFinanceReconciliation,
  getFinanceSettlement,
  listFinanceLedger,
  listFinancePayments,
  listFinanceSettlements,
  listMerchantInvoices,
} from '../../api/finance/finance';
import type { InvoiceList } from '../../api/finance/financeRecords';
import { getItemReconciliation, type MoneyRecordKind } from '../../api/finance/itemReconciliation';
import { getWorkforceMeNow } from '../../api/workers/workforce';

declare global {
  interface ReadFamilies {
    'instalment-finance-access': true;
    'finance-overview': true;
    'finance-exceptions': true;
    'finance-payments': true;
    'finance-payment': true;
    'finance-settlements': true;
    'finance-settlement': true;
    'finance-item-ledger': true;
    'finance-recon': true;
    'finance-ledger': true;
    'finance-ledger-entry': true;
    'finance-providers': true;
    'finance-merchant-invoices': true;
    'finance-pos': true;
    'finance-pos-sale': true;
  }
}

const HALF_A_MINUTE = 30_000;

export const financeOverview = queryOptions({
  queryKey: ['finance-overview'],
  queryFn: getFinanceOverview,
  refetchInterval: HALF_A_MINUTE,
});

export const financeExceptions = queryOptions({
  queryKey: ['finance-exceptions'],
  queryFn: getFinanceExceptions,
  refetchInterval: HALF_A_MINUTE,
});

export const financePayments = (filters: FinancePaymentFilters) => {
  const { tab, provider, q, page, orderId } = filters;
  return queryOptions({
    queryKey: ['finance-payments', tab, provider, q, page, orderId],
    queryFn: () => listFinancePayments({ tab, provider, q, page, orderId }),
    refetchInterval: tab === 'PENDING' && HALF_A_MINUTE,
    // For the counts of the tabs.
    placeholderData: keepPreviousData,
  });
};

export const financePayment = (paymentId: string) =>
  queryOptions({
    queryKey: ['finance-payment', paymentId],
    queryFn: () => getFinancePayment(paymentId),
  });

export const financeSettlements = ({ tab, page, partyId, q }: FinanceSettlementFilters) =>
  queryOptions({
    queryKey: ['finance-settlements', tab, page, partyId, q],
    queryFn: () => listFinanceSettlements({ tab, page, partyId, q }),
    refetchInterval: tab === 'PROVIDER_SENT' && HALF_A_MINUTE,
    // For the counts of the tabs.
    placeholderData: keepPreviousData,
  });

export const financeSettlement = (batchId: string) =>
  queryOptions({
    queryKey: ['finance-settlement', batchId],
    queryFn: () => getFinanceSettlement(batchId),
  });

/** Only read when somebody asks for it, and never kept. */
export const itemReconciliation = (kind: MoneyRecordKind, id: string) =>
  queryOptions({
    queryKey: ['finance-item-ledger', kind, id],
    queryFn: () => getItemReconciliation(kind, id),
    gcTime: 0,
    retry: false,
    refetchOnReconnect: false,
    // Without a connection it fails at once, instead of beginning by itself later.
    networkMode: 'always',
  });

export const financeReconciliation = (filters: FinanceReconciliationFilters) =>
  queryOptions({
    queryKey: ['finance-recon', filters],
    queryFn: () => getFinanceReconciliation(filters),
    refetchInterval: HALF_A_MINUTE,
  });

export const financeLedger = (filters: FinanceLedgerFilters, page: number) =>
  queryOptions({
    queryKey: ['finance-ledger', filters, page],
    queryFn: () => listFinanceLedger({ ...filters, page }),
  });

export const financeLedgerEntry = (entryId: string) =>
  queryOptions({
    queryKey: ['finance-ledger-entry', entryId],
    queryFn: () => getFinanceLedgerEntry(entryId),
  });

export const financeProviders = queryOptions({
  queryKey: ['finance-providers'],
  queryFn: getFinanceProviders,
  refetchInterval: HALF_A_MINUTE,
});

export const merchantInvoices = (list: InvoiceList) =>
  queryOptions({
    queryKey: ['finance-merchant-invoices', list],
    queryFn: () => listMerchantInvoices(list),
    refetchInterval: HALF_A_MINUTE,
    // What is owed in all is the same in each list.
    placeholderData: keepPreviousData,
  });

export const financePos = queryOptions({
  queryKey: ['finance-pos'],
  queryFn: getFinancePos,
  refetchInterval: HALF_A_MINUTE,
});

export const financePosSale = (saleId: string) =>
  queryOptions({
    queryKey: ['finance-pos-sale', saleId],
    queryFn: () => getFinancePosSale(saleId),
  });

/** The worker's access as it is now, for the sections that not everybody in Finance may see. */
export const financeAccess = (operatorId?: string, expiresAt?: string) =>
  queryOptions({
    queryKey: ['instalment-finance-access', operatorId, expiresAt],
    queryFn: getWorkforceMeNow,
    retry: false,
  });
