import { get, path, post, withQuery } from '../request';

export interface SupportDeskView {
  tab: string;
  page?: number;
  /** Narrows the desk to one customer. */
  customerId?: string;
  q?: string;
  priority?: string;
  assigned?: string;
}

/** What the queue and the case itself both tell of a support case. */
interface SupportCase {
  case_id: string;
  /** Every change of the case gives it another one. */
  version: number;
  /** QUEUED, ASSIGNED, ESCALATED, RESOLVED or REOPENED. */
  status: string;
  priority: string;
  /** What the customer needs help with. */
  reason: string;
  customer: string;
  category?: string | null;
  /** In milliseconds. */
  age_ms: number;
  order_id?: string | null;
  /** The agent who holds the case. */
  assigned_operator_id?: string | null;
  /** A person has taken the conversation over, and the assistant is silent. */
  person_handling: boolean;
}

export interface SupportCaseRow extends SupportCase {
  channel: string;
  created_at: string;
  order_number?: string | null;
  assigned_to_me: boolean;
  escalation?: { destination: string; reason?: string | null } | null;
  /** The signed-in worker may open the case. */
  can_open: boolean;
}

export interface SupportDeskPage {
  rows: SupportCaseRow[];
  total: number;
  page_size: number;
  /** Cases of the whole desk, by tab. */
  tabs: Record<string, number>;
  metrics: {
    open: number;
    urgent: number;
    waiting_for_support: number;
    escalated_today: number;
    /** Null where there is nothing to measure, as for the oldest case. */
    median_first_response_ms?: number | null;
    /** The cases behind the median. */
    first_response_sample: number;
    oldest_open_ms?: number | null;
  };
  /** The order of the rows, in words. */
  sort: string;
  generated_at: string;
}

export const getSupportDesk = ({ tab, page = 1, customerId, ...filters }: SupportDeskView) => {
  const { q, priority, assigned } = filters;
  const desk = path`/operations/support/desk?tab=${tab}&page=${page}`;
  return get<SupportDeskPage>(withQuery(desk, { customerId, q, priority, assigned }));
};

export const listSupportQueue = (status = 'ACTIVE') =>
  get(path`/operations/support-queue?status=${status}`);

export interface SupportCaseMessage {
  message_id: string;
  author: 'CUSTOMER' | 'AI' | 'AGENT' | 'SYSTEM';
  /** A note that only staff see. */
  internal: boolean;
  body: string;
  created_at: string;
}

export interface SupportCaseRecord extends SupportCase {
  channel?: string | null;
  escalation?: { destination: string; at: string; reason?: string | null } | null;
  /** The assistant's own summary. */
  ai_summary?: string | null;
  messages: SupportCaseMessage[];
  /** The chat that led to the case; "customer" writes there with the assistant. */
  original_conversation: { from: string; text: string }[];
  /** The signed-in worker leads support, and may hand the case to an agent. */
  viewer_is_lead: boolean;
  history: {
    at: string;
    kind: string;
    actor_type: string;
    actor_id?: string | null;
    reason?: string | null;
  }[];
  /** How a reply reached the customer; only in the answer to it. */
  last_reply?: { push: string } | null;
}

export const getSupportCaseDetail = (caseId: string) =>
  get<SupportCaseRecord>(path`/operations/support/cases/${caseId}`);

/** The customer and the order behind a case. Sensitive values come masked. */
export interface SupportCaseContext {
  customer: { name: string; phone?: string | null; email?: string | null };
  order?: {
    order_id: string;
    state: string;
    fulfillment_type: string;
    lines: {
      order_line_id: string;
      merchant: string;
      items: { quantity: number; name: string }[];
      line_state: string;
      fulfilment?: { type: string; state: string } | null;
    }[];
    payments: {
      state: string;
      amount: string;
      currency: string;
      provider?: string | null;
      method: string;
      payer?: string | null;
      reference?: string | null;
    }[];
    refunds: { refund_id: string; status: string; amount: string; reason_code: string }[];
    events: { at: string; type: string }[];
    order_chat: { from: string; text: string }[];
    merchant_messages: { sender: string; body: string }[];
  } | null;
  /** What nobody is shown here. */
  never_exposed: string[];
}

/** The service records who looked at the customer behind a case, and why. */
export const getSupportCaseContext = (caseId: string, reason?: string) =>
  get<SupportCaseContext>(withQuery(path`/operations/support/cases/${caseId}/context`, { reason }));

export type SupportCaseAction =
  'accept' | 'reply' | 'notes' | 'assign' | 'escalate' | 'resolve' | 'reopen' | 'return-to-ai';

export interface SupportCaseChange {
  expectedVersion?: number;
  /** Of a reply or a note. */
  text?: string;
  /** Who gets an assigned case. */
  operatorId?: string;
  /** Where an escalated case goes. */
  destination?: string;
  reason?: string;
}

/** What a case gets more than once: a later version doesn't show whether the last one went through. */
const ADDS: readonly (SupportCaseAction | undefined)[] = ['reply', 'notes', 'escalate'];

export const supportCaseAction = (
  caseId: string,
  action?: SupportCaseAction,
  body: SupportCaseChange = {},
) =>
  post<SupportCaseRecord>(
    action
      ? path`/operations/support/cases/${caseId}/${action}`
      : path`/operations/support/cases/${caseId}`,
    body,
    ADDS.includes(action) ? 'told first' : 'versioned',
  );

export interface CaseDuplicates {
  /** How possible duplicates are found. */
  rule: string;
  links: { case_id: string; reason?: string; created_at?: string }[];
  suggestions: { case_id: string; status?: string; created_at?: string; reason?: string }[];
}

export const getCaseDuplicates = (caseId: string) =>
  get<CaseDuplicates>(path`/operations/support/cases/${caseId}/duplicates`);

export const linkCases = (caseId: string, otherCaseId: string, reason: string) =>
  post(path`/operations/support/cases/${caseId}/links`, { otherCaseId, reason });
