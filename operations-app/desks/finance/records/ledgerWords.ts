import { formatUgx } from '@vemora/ui';
import type { FinanceLedgerFilters } from '../../../api/finance/finance';
import type { LedgerLine } from '../../../api/finance/financeRecords';

/** The fields that narrow the money history, in their order. */
export const LEDGER_FIELDS = {
  orderId: 'Order',
  paymentId: 'Payment',
  refundId: 'Refund',
  batchId: 'Settlement batch',
  accountRef: 'Account ref (merchant / delivery partner id)',
  accountType: 'Account type',
  entryType: 'Entry type',
  from: 'From',
  to: 'To',
} as const;

export type LedgerField = keyof typeof LEDGER_FIELDS;

/** What an address asks for; the other fields are blank. */
export const ledgerFields = (
  asked: Partial<Record<LedgerField, string>>,
): Record<LedgerField, string> =>
  Object.fromEntries(
    Object.keys(LEDGER_FIELDS).map((name) => [name, asked[name as LedgerField] ?? '']),
  ) as Record<LedgerField, string>;

/** In the order in which the service is asked. */
export const ledgerFilters = (typed: Record<LedgerField, string>): FinanceLedgerFilters => ({
  orderId: typed.orderId,
  refundId: typed.refundId,
  batchId: typed.batchId,
  paymentId: typed.paymentId,
  accountType: typed.accountType,
  entryType: typed.entryType,
  accountRef: typed.accountRef,
  from: typed.from,
  to: typed.to,
});

/** A posting in short: "DEBIT PROVIDER_CLEARING UGX 5,000". */
export const postingWords = ({ side, account_type, amount }: LedgerLine): string =>
  `${side} ${account_type} ${formatUgx(amount)}`;
