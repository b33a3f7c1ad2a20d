import type { Amount, FinancePage } from './financeRecords';

interface EarningsPeriod {
  start: string;
  end: string;
}

/** One payout of a partner's earnings, in the list of all. */
export interface SettlementBatch {
  batch_id: string;
  party_id: string;
  party_name?: string | null;
  /** MERCHANT or RIDER. */
  party_type: string;
  total_amount: Amount;
  status: string;
  /** Who did it, as in "OPERATOR:op-1". */
  created_by?: string | null;
  approved_by?: string | null;
  rejected_by?: string | null;
  created_at: string;
  window?: EarningsPeriod | null;
}

export interface FinanceSettlements extends FinancePage<SettlementBatch> {
  /** What is owed and paid in all. */
  overview?: {
    merchant_unsettled: Amount;
    rider_unsettled: Amount;
    paid_total: Amount;
    exceptions: number;
  };
}

/** The request behind a payout; older ones were approved by workers. */
export interface SettlementRequest {
  createdBy?: string | null;
  createdAt?: string | null;
  sentAt?: string | null;
  rejectedAt?: string | null;
  rejectedBy?: string | null;
  note?: string | null;
}

export interface FinanceSettlement {
  batchId: string;
  partyId: string;
  partyType: string;
  party_name?: string | null;
  status: string;
  /** Its postings add up to what was sent. */
  balanced: boolean;
  /** What the partner receives. */
  sentAmount: Amount;
  entriesTotal: Amount;
  entryCount?: number | null;
  order_ids: string[];
  window?: EarningsPeriod | null;
  payout_account?: {
    type?: string | null;
    provider: string | null;
    destination: string | null;
  } | null;
  providerReference?: string | null;
  /** Recovered from a later payout; null until then. */
  transactionCost?: { amount: Amount; recoveredInBatchId: string | null } | null;
  outcome?: { note: string | null } | null;
  approval?: SettlementRequest | null;
  breakdown: { type: string; signed_amount: Amount }[];
}
