import type { ComponentType } from 'react';
import { ExceptionsTab } from './home/ExceptionsTab';
import { MerchantInvoices } from './invoices/MerchantInvoices';
import { PaymentDetail } from './payments/PaymentDetail';
import { Payments } from './payments/Payments';
import { PosAudit } from './pos/PosAudit';
import { PosAuditSale } from './pos/PosAuditSale';
import { Ledger } from './records/Ledger';
import { LedgerDetail } from './records/LedgerDetail';
import { Providers } from './records/Providers';
import { Reconciliation } from './records/Reconciliation';

/** What a list may be limited to by the link that opened it. */
interface ListProps {
  orderId?: string;
  partyId?: string;
  /** Of the money history, as "order:…". */
  filter?: string;
}

export interface FinanceSection {
  /** What an address calls it. */
  key: string;
  label: string;
  List: ComponentType<ListProps>;
  /** Begins afresh when this filter changes. */
  limitedBy?: keyof ListProps;
  /** One of its records, for sections that open them. */
  Record?: ComponentType<{ id: string }>;
}

/** The sections of the finance desk, besides its home, in their order. */
export const FINANCE_SECTIONS: readonly FinanceSection[] = [
  {
    key: 'payments',
    label: 'Payments',
    List: Payments,
    limitedBy: 'orderId',
    Record: PaymentDetail,
  },
  { key: 'reconciliation', label: 'Check money records', List: Reconciliation },
  {
    key: 'ledger',
    label: 'Money history',
    List: Ledger,
    limitedBy: 'filter',
    Record: LedgerDetail,
  },
  { key: 'exceptions', label: 'Money problems', List: ExceptionsTab },
  { key: 'providers', label: 'Payment providers', List: Providers },
  { key: 'invoices', label: 'Merchant invoices', List: MerchantInvoices },
  { key: 'pos', label: 'POS', List: PosAudit, Record: PosAuditSale },
];
