import type { ComponentType } from 'react';
import { InstalmentsPanel } from '../instalments/shared/InstalmentsPanel';
import { FinanceRefunds } from '../refunds/shared/FinanceRefunds';
import { RefundDetail } from '../refunds/shared/RefundDetail';
import { ExceptionsTab } from './home/ExceptionsTab';
import { MerchantInvoices } from './invoices/MerchantInvoices';
import { PaymentDetail } from './payments/PaymentDetail';
import { Payments } from './payments/Payments';
import { SettlementDetail } from './payouts/SettlementDetail';
import { Settlements } from './payouts/Settlements';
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
  /** For sections across the platform, of workers who may see orders. */
  openOrder?: (orderId: string) => void;
}

export interface FinanceSection {
  /** What an address calls it. */
  key: string;
  label: string;
  List: ComponentType<ListProps>;
  /** Begins afresh when this filter changes. */
  limitedBy?: 'orderId' | 'partyId';
  /** Only for finance workers of the whole platform. */
  platformOnly?: true;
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
  { key: 'refunds', label: 'Refunds', List: FinanceRefunds, Record: RefundDetail },
  {
    key: 'settlements',
    label: 'Partner payouts',
    List: Settlements,
    limitedBy: 'partyId',
    Record: SettlementDetail,
  },
  { key: 'reconciliation', label: 'Check money records', List: Reconciliation },
  {
    key: 'ledger',
    label: 'Money history',
    List: Ledger,
    Record: LedgerDetail,
  },
  { key: 'exceptions', label: 'Money problems', List: ExceptionsTab },
  { key: 'providers', label: 'Payment providers', List: Providers },
  { key: 'invoices', label: 'Merchant invoices', List: MerchantInvoices },
  { key: 'pos', label: 'POS', List: PosAudit, Record: PosAuditSale },
  {
    key: 'instalments',
    label: 'Pay bit by bit',
    List: InstalmentsPanel,
    platformOnly: true,
  },
];
