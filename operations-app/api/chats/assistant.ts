import { get, post } from '../request';

export interface OperationsAskAnswer {
  /** "ANSWERED", "UNRECOGNIZED" or another code. */
  status: string;
  /** Why a question was not understood. */
  reason?: string;
  /** What an answered question was taken for. */
  intent?: string;
  result?: unknown;
}

export const askOperationsAssistant = (query: string) =>
  post<OperationsAskAnswer>('/operations/assistant/ask', { query }, 'same again');

export interface BriefingItem {
  category: string;
  subjectId: string;
  priorityScore?: number;
  reasons: string[];
  evidenceSummary?: string;
}

export interface OperationsBriefing {
  generatedAt: string;
  openCounts: {
    orderAnomalies?: number;
    settlementQueue?: number;
    riskFlags?: number;
    supportEscalations?: number;
    underCapacityWards?: number;
    slaRiskFindings?: number;
  };
  /** What to look at first stands first. */
  items: BriefingItem[];
}

export const getBriefing = () => get<OperationsBriefing>('/operations/briefing');

/** What the assistant may see for the signed-in worker. */
export interface CopilotScope {
  name: string;
  title?: string | null;
  level: string;
  cities: string[];
  countries: string[];
  wards: string[];
  modules: { label: string }[];
  /** The assistant may only explain and recommend. */
  read_only: boolean;
}

export const getCopilotScope = () => get<CopilotScope>('/operations/assistant/scope');

export interface RecordSummary {
  ok: boolean;
  /** Why there is no summary. */
  message?: string;
  ai_summary?: { text: string; written_by?: string; note?: string; sources: string[] };
  stored_record?: { tool: string };
}

export const summarizeRecord = (kind: 'order' | 'support_case', id: string) =>
  post<RecordSummary>('/operations/assistant/summarize', { kind, id }, 'same again');

export interface ContextThread {
  conversation_id: string;
  /** What the conversation is about, in words. */
  label: string;
}

/**
 * The worker's assistant conversation about a record.
 *
 * @param type The record's kind, as alerts and links name it: ORDER, DELIVERY…
 */
export const openContextThread = (type: string, id: string, role?: string) =>
  post<ContextThread>('/operations/assistant/threads/context', { type, id, role }, 'same again');
