// What staff look into for the safety of trade: incidents, suspicious messages, who read private data, and
// orders that merchants cancelled.

import { get, path } from '../request';

export interface Incident {
  incident_id: string;
  severity: string;
  category: string;
  status: string;
  summary: string;
}

export const listIncidents = () => get<{ incidents: Incident[] }>('/operations/incidents');

/** Somebody's word on an answer of the assistant. */
export interface AssistantAnswerReport {
  feedback_id: string;
  assistant_type: string;
  feedback_type: string;
  status: string;
  original_answer: string;
  correction?: string | null;
}

export interface AssistantAnswerReports {
  analytics?: Record<string, unknown> | null;
  queue: AssistantAnswerReport[];
}

export const listAssistantAnswerReports = () =>
  get<AssistantAnswerReports>('/operations/assistant-feedback');

export interface SuspiciousMessage {
  report_id: string;
  verification_result: string;
  status: string;
  risk_signals: string[];
  content: string;
}

export const listSuspiciousMessages = () =>
  get<{ reports: SuspiciousMessage[] }>('/operations/suspicious-communications');

/** A message that the platform itself has sent. */
export interface PlatformMessage {
  communication_id: string;
  verification_reference: string;
  channel: string;
  template_id: string;
  status: string;
  recipient_masked?: string | null;
  recipient_id?: string | null;
  sent_at?: string | null;
  created_at: string;
}

export const traceMessages = (reference: string) =>
  get<{ communications: PlatformMessage[] }>(
    path`/operations/communications?reference=${reference}`,
  );

export interface SensitiveRead {
  access_id: string;
  created_at: string;
  actor_type: string;
  actor_id?: string | null;
  data_category: string;
  resource_type: string;
  resource_id?: string | null;
  purpose: string;
}

export const listSensitiveReads = () =>
  get<{ access: SensitiveRead[] }>('/operations/privacy/sensitive-access');

export interface ConversationOpening {
  access_id: string;
  created_at: string;
  accessed_by: string;
  purpose: string;
  reason: string;
}

export const listConversationOpenings = () =>
  get<{ access: ConversationOpening[] }>('/operations/privacy/conversation-access');

export interface RetentionPolicy {
  assistant_type: string;
  /** Nothing where no period is set. */
  retain_days?: number | null;
}

export const listRetentionPolicies = () =>
  get<{ policies: RetentionPolicy[] }>('/operations/privacy/retention');

export interface MerchantCancellations {
  by_merchant: { merchant_id: string; count: number }[];
  by_reason: { reason_code: string; count: number }[];
  cancellations: {
    merchant_cancellation_id: string;
    requested_at: string;
    merchant_id: string;
    reason: string;
    refunds: { status: string }[];
  }[];
}

export const listMerchantCancellations = () =>
  get<MerchantCancellations>('/operations/merchant-cancellations');
