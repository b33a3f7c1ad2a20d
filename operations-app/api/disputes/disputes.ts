// Complaints about orders; each is addressed by its order's id.

import type { OrderWorkspace } from '../orders/orderWorkspace';
import { get, path, post, withFormQuery } from '../request';

export type DisputeTab = 'OPEN' | 'INVESTIGATING' | 'RESOLVED';

export interface DisputeDeskView {
  tab: DisputeTab;
  page?: number;
  q?: string;
  refund?: 'REQUESTED';
  evidence?: 'WITH' | 'WITHOUT';
}

export interface DisputeQueueRow {
  order_id: string;
  order_number?: string | null;
  /** The order's state. */
  state: string;
  customer_name?: string | null;
  merchants: string[];
  riders: string[];
  city?: string | null;
  in_state_since: string;
  /** How the customer's statement begins. */
  claim_excerpt?: string | null;
  /** How much came from each side. */
  evidence: { customer: number; merchant: number };
  refunds: { requested: boolean; requested_amount: string };
}

export interface DisputeDeskPage {
  /** The longest-waiting first. */
  rows: DisputeQueueRow[];
  total: number;
  page_size: number;
  counts: Record<DisputeTab, number>;
}

export const getDisputeDesk = ({ tab, page = 1, q, refund, evidence }: DisputeDeskView) =>
  get<DisputeDeskPage>(
    withFormQuery('/operations/dispute-desk', { tab, page, q, refund, evidence }),
  );

export const listDisputes = () => get('/operations/disputes');

export interface DisputeEvidence {
  evidence_id: string;
  text?: string | null;
  has_attachment: boolean;
  /** The platform holds the file. */
  can_open: boolean;
  file?: { content_type?: string } | null;
  /** The attachment is a link of the submitter's own. */
  external_link_only?: boolean;
  submitted_by: string;
  evidence_type: string;
  submitted_at: string;
  via_message: boolean;
}

export type DisputeDecision = 'ESCALATE' | 'RELEASE' | 'REFUND';

export interface DisputeCase {
  order_id: string;
  state: string;
  in_state_since: string;
  workspace: Pick<OrderWorkspace, 'order' | 'customer' | 'lines'>;
  /** What the customer states. */
  claim?: { text: string | null; submitted_at: string } | null;
  checklist: {
    key: string;
    label: string;
    status: 'AVAILABLE' | 'UNAVAILABLE' | 'PENDING' | 'NOT_APPLICABLE';
  }[];
  /** When the parcel was handed over against the customer's PIN. */
  pin_confirmations: { at: string; rider_name: string | null }[];
  /** Oldest first. */
  evidence: DisputeEvidence[];
  risk: {
    note: string;
    customer_history: { orders: number; disputed_orders: number };
    open_flags: {
      flag_id: string;
      subject_type: string;
      pattern_type: string;
      evidence_summary?: string | null;
    }[];
  };
  /** What this worker may do with the case now. */
  actions: { can_escalate: boolean; can_resolve: boolean };
  /** The codes for each decision, the preferred one first. */
  reasons: Record<DisputeDecision, string[]>;
}

export const getDisputeCase = (orderId: string) =>
  get<DisputeCase>(path`/operations/disputes/${orderId}/case`);

export const getDisputeEvidence = (orderId: string) =>
  get(path`/operations/disputes/${orderId}/evidence`);

export const openDisputeEvidence = (orderId: string, evidenceId: string) =>
  get<{ url: string }>(path`/operations/disputes/${orderId}/evidence/${evidenceId}/open`);

export interface DisputeEscalation {
  reasonCode: string;
  note?: string;
  /** The order's state as the worker saw it. */
  expectedState: string;
}

export const escalateDispute = (orderId: string, escalation: DisputeEscalation) =>
  post(path`/operations/disputes/${orderId}/escalate`, escalation, 'versioned');

export interface DisputeResolution extends DisputeEscalation {
  /** Ids of the evidence that the worker looked at. */
  evidenceConsidered: string[];
}

export const resolveDispute = (
  orderId: string,
  resolution: 'RELEASE' | 'REFUND',
  details: DisputeResolution,
) => post(path`/operations/disputes/${orderId}/resolve`, { resolution, ...details });
