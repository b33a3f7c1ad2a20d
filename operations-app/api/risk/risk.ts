import { get, path, post, type StillSo, withQuery } from '../request';
import type { SecondConfirmationTrail } from '../secondConfirmation';

export interface RiskDeskView {
  tab: string;
  page?: number;
  q?: string;
  subject?: string;
  severity?: string;
  sort?: string;
}

/** What the queue and the case itself both tell of a risk signal. */
interface RiskSignal {
  flag_id: string;
  /** CUSTOMER, MERCHANT or RIDER. */
  subject_type: string;
  label: string;
  /** HIGH, MEDIUM or LOW. */
  severity?: string | null;
  /** OPEN, REVIEWED (under investigation), DISMISSED or CONFIRMED. */
  status: string;
  category: string;
  /** In milliseconds. */
  age_ms: number;
}

export interface RiskSignalRow extends RiskSignal {
  escalated: boolean;
  evidence_summary: string;
}

export interface RiskDeskPage {
  rows: RiskSignalRow[];
  total: number;
  page_size: number;
  /** Cases of the whole desk, by tab. */
  tabs: Record<string, number>;
  metrics: {
    OPEN: number;
    HIGH: number;
    INVESTIGATING: number;
    created_today: number;
    resolved_today: number;
    /** Null where no case is open. */
    oldest_open_ms?: number | null;
  };
  generated_at: string;
}

export const getRiskDesk = ({ tab, page = 1, q, subject, severity, sort }: RiskDeskView) => {
  const desk = path`/operations/risk-desk?tab=${tab}&page=${page}`;
  return get<RiskDeskPage>(withQuery(desk, { q, subject, severity, sort }));
};

/** The person or business that a signal is about. */
export interface RiskSubject {
  /** CUSTOMER, MERCHANT or RIDER. */
  kind: string;
  name?: string | null;
  location?: string | null;
  since?: string | null;
  facts: Record<string, string | number | boolean | null>;
  /** Only of delivery partners. */
  delivery?: {
    on_shift: boolean;
    location_updated_at?: string | null;
    location_age_ms?: number | null;
    /** How the live map knows them. */
    agent_id?: string | null;
  } | null;
  related_orders: {
    order_id: string;
    state: string;
    parcel_state?: string | null;
    line_state?: string | null;
    created_at: string;
    in_dispute: boolean;
  }[];
  support_cases: { case_id: string; status: string; priority: string; created_at: string }[];
}

export interface RiskCaseRecord extends RiskSignal {
  /** Compared only for equality. */
  version: number | string;
  /** Flags of messages are decided elsewhere. */
  actionable_here: boolean;
  subject: RiskSubject;
  why_flagged: {
    evidence: string;
    /** What the signal watches. */
    observes?: string | null;
    caveat?: string | null;
    source?: string | null;
    generated_at: string;
    score?: number | null;
    severity_rule?: string | null;
  };
  /** The support case that raised the signal. */
  source_support_case_id?: string | null;
  /** Further cases on the same subject. */
  other_signals: {
    flag_id: string;
    label: string;
    severity: string;
    status: string;
    created_at: string;
  }[];
  escalation?: { at: string; reason?: string | null } | null;
  resolution?: {
    disposition: string;
    note?: string | null;
    by?: string | null;
    at?: string | null;
  } | null;
  /** The proposal to confirm a policy violation. */
  violation_confirmation?: SecondConfirmationTrail | null;
  /** How the case may be resolved. */
  dispositions: string[];
  audit_trail: { at: string; action: string; actor: string; outcome?: string | null }[];
}

export const getRiskCase = (flagId: string) =>
  get<RiskCaseRecord>(path`/operations/risk-desk/${flagId}`);

export interface RiskCaseChange {
  expectedVersion: RiskCaseRecord['version'];
  /** Why a case is escalated. */
  reason?: string;
  /** How a case is resolved. A confirmed violation is only proposed until a second worker agrees. */
  disposition?: string;
  note?: string;
  evidenceReviewed?: string;
}

export type RiskCaseAction = 'investigate' | 'escalate' | 'resolve';

export const riskCaseAction = (flagId: string, action: RiskCaseAction, body: RiskCaseChange) =>
  post<RiskCaseRecord>(
    path`/operations/risk-desk/${flagId}/${action}`,
    body,
    // A case can be escalated again and again.
    action === 'escalate' ? 'told first' : 'versioned',
  );

export const confirmRiskViolation = (flagId: string, expectedApprovalId: string) =>
  post(
    path`/operations/risk-desk/${flagId}/confirm-violation`,
    { expectedApprovalId },
    'versioned',
  );

export const rejectRiskViolation = (flagId: string, note: string, expectedApprovalId: string) =>
  post(
    path`/operations/risk-desk/${flagId}/reject-violation`,
    { note, expectedApprovalId },
    'versioned',
  );

export interface RiskFlag {
  flag_id: string;
  pattern_type: string;
  /** OPEN, REVIEWED, CONFIRMED or DISMISSED. */
  status: string;
  subject_type: string;
  subject_id: string;
  score?: number | string | null;
  created_at: string;
  /** Why it was raised. */
  evidence_summary: string;
  reviewed_at?: string | null;
}

export const listRiskFlags = (status = 'OPEN') =>
  get<RiskFlag[]>(path`/operations/risk-flags?status=${status}`);

export type RiskFlagDecision = 'review' | 'dismiss' | 'confirm';

export const reviewRiskFlag = (flagId: string, action: RiskFlagDecision, still: StillSo) =>
  post(path`/operations/risk-flags/${flagId}/${action}`, undefined, still);

export const scanRisk = () => post('/operations/risk-flags/scan', undefined, 'same again');
