/** What the finance desk reads of payments, the ledger, payment providers and invoices. */

/** Shillings as a decimal text; null where there is no amount. */
export type Amount = string | null;

export interface FinancePage<Row> {
  items: Row[];
  /** Counted from 1. */
  page: number;
  page_size: number;
  total: number;
  /** Records by tab, of lists that have tabs. */
  counts?: Record<string, number>;
}

export interface FinanceException {
  kind: string;
  subject: { id: string };
  severity: string;
  label: string;
  reason: string;
  amount: Amount;
  provider?: string;
  state: string;
  age_ms: number;
  order_id?: string;
  /** The section and the record, or the ledger's filter, where it is looked into. */
  open: { tab: string; id: string };
}

export interface FinanceOverview {
  top_exceptions: FinanceException[];
  metrics: Record<string, { amount: Amount; source: string }>;
  signals?: {
    payment_failures: number;
    pending_refunds: { count: number; amount: Amount };
    reconciliation_exceptions: number;
    settlement_exceptions: number;
    refund_payout_exceptions: number;
    providers_degraded: string[];
  };
}

export interface FinancePaymentRow {
  payment_intent_id: string;
  order_number?: string | null;
  order_id?: string | null;
  amount: Amount;
  provider?: string | null;
  method: string;
  state: string;
  /** How it matches the provider's record. */
  reconciliation: string;
  created_at: string;
  provider_reference?: string | null;
}

export interface FinancePayment extends Omit<FinancePaymentRow, 'created_at'> {
  currency?: string | null;
  order_state?: string | null;
  payer?: string | null;
  ledger_posted: boolean;
  provider_status_note: string;
  paytota?: {
    purchase_id?: string | null;
    /** "PAYFORM" is a card checkout, anything else mobile money. */
    flow: string;
    step: string;
    status?: string | null;
    card_brand_chosen?: string | null;
    card_brand_paid_with?: string | null;
    test: boolean;
  } | null;
  card_refunds?: {
    refund_payout_id: string;
    amount: Amount;
    step: string;
    status?: string | null;
    created_at: string;
  }[];
  timeline: { at: string; label: string; actor?: string | null }[];
  refunds: { refund_id: string; amount: Amount; status: string }[];
  settlements: { batch_id: string; party_type: string; total_amount: Amount; status: string }[];
}

export interface FinanceRefundRow {
  refund_id: string;
  order_number?: string | null;
  order_id: string;
  amount: Amount;
  /** How far its money has come; "FAILED" when the payout did. */
  stage: string;
  reason_code?: string | null;
  requested_by?: string | null;
  created_at: string;
}

export interface FinanceRefund extends Omit<FinanceRefundRow, 'reason_code'> {
  order_state?: string | null;
  /** "REQUESTED" waits for a decision. */
  status: string;
  reason?: string | null;
  ledger: { posted: boolean };
  /** Null when the order has no paid payment. */
  original_payment: {
    payment_intent_id: string;
    amount: Amount;
    provider?: string | null;
    method: string;
  } | null;
  resolved_by?: string | null;
  transaction_fee?: Amount;
  /** The complaint about the order. */
  dispute?: { state: string } | null;
  /** What an approval would do. */
  approval_preview: {
    error?: string | null;
    blockers?: string[] | null;
    kind: string;
    customer_receives?: Amount;
    adjustments?: { direction: string; account_type: string; amount: Amount }[] | null;
  } | null;
  /** Oldest first. */
  payouts: {
    refund_payout_id: string;
    attempt: number;
    amount: Amount;
    provider: string;
    status: string;
    provider_reference?: string | null;
    created_at: string;
  }[];
  timeline: { at: string; label: string; actor?: string | null }[];
}

export interface MoneyByStatus {
  status: string;
  count: number;
  amount: Amount;
}

export interface FinanceReconciliation {
  range: { from: string; to: string };
  provider?: string | null;
  payments?: {
    internal_transactions: number;
    /** Null where the provider doesn't tell. */
    provider_transactions?: number | null;
    provider_transactions_note: string;
    matched: number;
    pending: number;
    unresolved: number;
    mismatch: number;
    unreconciled_amount: Amount;
  };
  settlement_batches: MoneyByStatus[];
  refund_payouts: MoneyByStatus[];
  exceptions: {
    payment_intent_id: string;
    reconciliation: string;
    order_number?: string | null;
    order_id?: string | null;
    amount: Amount;
    provider?: string | null;
    state: string;
  }[];
}

/** One posting among those that were made together. */
export interface LedgerLine {
  entry_id: string;
  side: string;
  account_type: string;
  amount: Amount;
  entry_type: string;
}

export interface LedgerRow extends LedgerLine {
  posted_at: string;
  order_id?: string | null;
  settlement_batch_id?: string | null;
}

export interface FinanceLedger extends FinancePage<LedgerRow> {
  totals?: { debit: Amount; credit: Amount };
  range?: { from: string; to: string } | null;
}

export interface FinanceLedgerEntry extends LedgerRow {
  currency: string;
  /** The merchant or delivery partner of the account. */
  account_ref_id?: string | null;
  reverses_entry_id?: string | null;
  reversed_by: string[];
  payment_intent_id?: string | null;
  refund_ids: string[];
  posting_group: { balanced: boolean; entries: LedgerLine[]; debit: Amount; credit: Amount };
}

export interface FinanceProvider {
  provider: string;
  status: string;
  telemetry: {
    failed_last_15_min: number;
    resolved_last_15_min: number;
    pending: number;
    unresolved: number;
    payments_last_24h: number;
    refund_payouts_failed_24h: number;
    last_confirmed_payment_at?: string | null;
    last_webhook_at?: string | null;
  };
  configuration: {
    collections?: string | null;
    disbursements?: string | null;
    environment: string | null;
  };
  validation: { product: string; state: string; note?: string | null }[];
}

export type InvoiceList = 'OPEN' | 'OVERDUE' | 'SETTLED';

export interface MerchantInvoice {
  invoiceId: string;
  invoiceNumber: string;
  reason: string;
  orderRef?: string | null;
  merchantName?: string | null;
  paidAsCompany: boolean;
  amount: string;
  outstanding: string;
  status: string;
  overdue: boolean;
  issuedAt?: string | null;
  dueAt?: string | null;
  settledAt?: string | null;
  settledHow?: string | null;
}

export interface MerchantInvoices {
  rows: MerchantInvoice[];
  counts?: { OPEN?: number | string; OVERDUE?: number | string };
  totalOutstanding: Amount;
}

interface PosAuditFields {
  merchant_id: string;
  status?: string | null;
  phase?: string | null;
  client_request_id?: string | null;
  order_id?: string | null;
}

/** A row of the audit, with the field that identifies it. */
export type PosAuditRow<Key extends string> = PosAuditFields & Record<Key, string>;

export interface FinancePos {
  unfinished_sales: PosAuditRow<'attempt_id'>[];
  offline_exceptions: PosAuditRow<'exception_id'>[];
  cash_differences: PosAuditRow<'session_id'>[];
  refunds_waiting: PosAuditRow<'pos_refund_id'>[];
  zero_commission_check: { ok: boolean; violations: PosAuditRow<'order_line_id'>[] };
}

export interface FinancePosSale {
  order: { order_id: string; state: string };
  checks: {
    cash_only: boolean;
    zero_commission: boolean;
    counter_collected: boolean;
    single_sale_for_request: boolean;
  };
  reservations: unknown[];
  refunds: unknown[];
  payments: { method: string; state: string; amount: Amount }[];
  ledger: { entry_type: string; account_type: string; debit_or_credit: string; amount: Amount }[];
}
