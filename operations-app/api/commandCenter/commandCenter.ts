import { get, path } from '../request';
import type { OperationsModule } from '../vocabulary';

/** Something that needs somebody's attention. */
export interface AttentionItem {
  /** What it is about, as a code. */
  kind: string;
  /** The record it is about; for dispatch a delivery group. */
  refId: string;
  label: string;
  orderId?: string | null;
  /** How the live map knows the delivery partner concerned. */
  agentId?: string | null;
  /** The kind of desk that works it. */
  module: OperationsModule;
  since?: string | null;
}

export type FinanceProblem =
  'unreconciled_payments' | 'settlement_exceptions' | 'refund_payout_exceptions';

export interface CommandCenterSnapshot {
  /** What the worker may not see, or what can't be counted, is null or missing. */
  counts: Partial<Record<string, number | null>>;
  /** The most items that each queue gives; some counters stop there too. */
  capped_at: number;
  finance?: Partial<Record<FinanceProblem, number>> | null;
  attention: AttentionItem[];
  generated_at: string;
}

export const getCommandCenter = () => get<CommandCenterSnapshot>('/operations/command-center');

export interface OpsSearchResult {
  /** "ORDER", "CUSTOMER" or a kind of partner. */
  type: string;
  id: string;
  title: string;
  subtitle?: string | null;
}

export const searchOperations = (q: string) =>
  get<{ query: string; results: OpsSearchResult[] }>(path`/operations/search?q=${q}`);
