import type { Tone } from '../components/Badge';

// Amounts are decimal texts of shillings, times texts in ISO form.

export interface PayoutSummary {
  /** Can be withdrawn now. */
  availableBalance: string;
  minimumPayout: string;
  /** Without one there is no fee. */
  withdrawalPolicy?: WithdrawalPolicy | null;
  mobileMoneyDailyLimit?: string | null;
  mobileMoneyLimitMessage?: string | null;
  /** The service alone knows whether today's request is used up. */
  canRequest: boolean;
  /** Closes requests, and says why. */
  blocked?: { message: string } | null;
  /** Everything but "COMPANY" is a person. */
  entity?: string;
  payoutAccount?: { label: string; rail: string } | null;
  today: { payout?: { amount: string; status: string } | null };
  history: readonly PayoutRecord[];
  companyNote?: string | null;
  /** The request just made, in the answer to it. */
  payout?: PayoutRecord | null;

  heldBalance?: string | null;
  /** On its way in payouts. */
  reservedForPayout?: string | null;
  paidTotal?: string | null;
  recovery?: Recovery | null;
  payoutPolicy?: PayoutPolicy | null;
}

export interface WithdrawalPolicy {
  minimumWithdrawalAmount: string;
  processingFee: string;
  /** Requests of this size or more are free. */
  feeFreeFrom: string;
}

export interface PayoutRecord {
  id: string;
  amount: string;
  rail?: string | null;
  /** Where it goes, in words. */
  account?: string | null;
  requestedAt: string;
  completedAt?: string | null;
  /** Of the payment provider. */
  providerReference?: string | null;
  status: string;
  failureReason?: string | null;
}

/** What a partner owes for refunds that customers were paid. */
export interface Recovery {
  owed: string;
  note?: string | null;
  invoices: readonly RecoveryInvoice[];
}

export interface RecoveryInvoice {
  invoiceId: string;
  invoiceNumber: string;
  reason: string;
  orderRef?: string | null;
  amount: string;
  outstanding: string;
  status: 'OPEN' | 'SETTLED';
  overdue: boolean;
  dueAt: string;
  settledAt?: string | null;
}

/** How long the earning of a delivered order is held back. */
export interface PayoutPolicy {
  /** The code of the option in force. */
  current: string;
  options: readonly { code: string; title: string; description: string }[];
  editable: boolean;
  note: string;
  nextReleaseAt?: string | null;
  /** One row for each delivered order. */
  statement: readonly EarningStatementRow[];
}

export interface EarningStatementRow {
  orderRef: string;
  deliveredAt: string;
  earning: string;
  payableAtDelivery: string;
  held: string;
  /** The parts of what is held. */
  allocations?: readonly { remaining: string; releaseAt?: string | null }[] | null;
  releaseAt?: string | null;
  releasedAt?: string | null;
  usedForRefund?: string | null;
  status: string;
}

/** How a host reaches its partner's money. Each call fails with an error whose message can be shown. */
export interface PayoutCardApi {
  get: () => Promise<PayoutSummary>;
  /** A repeated key names the same request, which is paid once. */
  request: (amount: string, idempotencyKey: string) => Promise<PayoutSummary>;
  /** Chooses a payout option by its code. */
  setPolicy?: (code: string) => Promise<PayoutSummary>;
}

/** The words and the colour of each state of something. */
export type StatusWords = Partial<Record<string, { label: string; tone: Tone }>>;

export const PAYOUT_STATUS: StatusWords = {
  SUBMITTED: { label: 'Submitted', tone: 'info' },
  PROCESSING: { label: 'Processing', tone: 'info' },
  SUCCESSFUL: { label: 'Paid', tone: 'success' },
  FAILED: { label: 'Failed', tone: 'alert' },
  RECONCILIATION_REQUIRED: { label: 'Being checked', tone: 'warning' },
  CANCELLED: { label: 'Cancelled', tone: 'neutral' },
};

export const HOLD_STATUS: StatusWords = {
  HELD: { label: 'Held', tone: 'neutral' },
  HELD_FOR_RETURN_OR_DISPUTE: { label: 'Held: return, refund or dispute', tone: 'warning' },
  RELEASED: { label: 'Released', tone: 'success' },
  APPLIED_TO_REFUND: { label: 'Used for a refund', tone: 'alert' },
};

const RAIL_LABEL: Partial<Record<string, string>> = {
  MTN: 'MTN Mobile Money',
  AIRTEL: 'Airtel Money',
  BANK: 'Bank account',
};

export const railLabel = (rail: string | null | undefined): string =>
  RAIL_LABEL[rail ?? ''] ?? 'Payout';
