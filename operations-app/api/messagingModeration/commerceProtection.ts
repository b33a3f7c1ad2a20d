import { get, path, post, put, type StillSo } from '../request';

const BASE = '/operations/messaging-moderation';
const VIDEOS = '/operations/product-videos';

export type CaseStatus = 'OPEN' | 'CONFIRMED' | 'REVIEWED' | 'DISMISSED';
/** What a reviewer found about an incident; "PENDING" until somebody has looked. */
export type Finding = 'PENDING' | 'CONFIRMED' | 'MISTAKEN' | 'NEEDS_INFO';
export type RestrictionKind = 'HOURS_24' | 'DAYS_7' | 'SENIOR' | 'URGENT';
export type Resolution = 'POLICY_REMINDER' | 'NO_ACTION' | 'RESTRICTED' | 'MISTAKEN';
export type AppealOutcome = 'OVERTURNED' | 'UPHELD';
export type AppealStatus = 'OPEN' | AppealOutcome;

export interface ModerationCaseRow {
  flag_id: string;
  subject_label: string;
  /** Waits for a senior review. */
  escalated: boolean;
  prioritized: boolean;
  restricted_until?: string | null;
  score: number;
  attempt_count?: number | null;
  /** Without a finding. */
  pending_incidents?: number | null;
  created_at: string;
}

export interface ModerationFlag {
  flag_id: string;
  version: number;
  status: CaseStatus;
  subject_type: string;
  score: number;
  prioritized: boolean;
  escalated_at?: string | null;
  escalation_reason?: string | null;
  reviewed_at?: string | null;
  reviewing_operator_id?: string | null;
  resolution?: Resolution | null;
  resolution_reason?: string | null;
}

export interface ModerationIncident {
  incident_id: string;
  created_at: string;
  /** Where it was recorded, as a code. */
  surface: string;
  reasons: string[];
  evidence_text?: string | null;
  evidence_purged: boolean;
  context: {
    order?: { order_id: string; state: string } | null;
    /** The delivered messages around it. */
    messages: { sender: string; created_at: string; body: string }[];
    review?: { rating: number; text?: string | null } | null;
  };
  review_outcome: Finding;
  /** Of a confirmed finding. */
  serious: boolean;
  reviewed_at?: string | null;
  reviewed_by?: string | null;
  review_reason?: string | null;
  /** The worker of a business who sent it. */
  sender_person_id?: string | null;
}

export interface MessagingRestriction {
  restriction_id: string;
  kind: RestrictionKind;
  starts_at: string;
  expires_at: string;
  reason?: string | null;
  applied_by?: string | null;
  lifted_at?: string | null;
  lifted_by?: string | null;
  lift_reason?: string | null;
}

export interface SenderHistory {
  /** Of these and of the appeals only the number counts. */
  flags: unknown[];
  restrictions: MessagingRestriction[];
  appeals: unknown[];
  /** Delivered all the same. */
  low_confidence_signals?: number | null;
  events: {
    event_id: string;
    created_at: string;
    kind: string;
    operator_id?: string | null;
    reason?: string | null;
  }[];
}

export interface ModerationCase {
  flag: ModerationFlag;
  subject_label: string;
  incidents: ModerationIncident[];
  active_restriction?: MessagingRestriction | null;
  /** Whether the confirmed findings allow each kind; an urgent one rests on a serious incident. */
  eligible: Record<Exclude<RestrictionKind, 'URGENT'>, boolean>;
  detected_last_30_days?: number | null;
  confirmed_last_90_days?: number | null;
  history: SenderHistory;
}

export interface ModerationAppealRow {
  appeal_id: string;
  subject_label?: string | null;
  /** Set for an appeal against one blocked message, else it is against a restriction. */
  incident_id?: string | null;
  created_at: string;
}

export interface ModerationAppeal {
  appeal_id: string;
  subject_label?: string | null;
  status: AppealStatus;
  /** In the appellant's words. */
  statement?: string | null;
  decided_at?: string | null;
  decided_by?: string | null;
  decision_reason?: string | null;
}

export interface ModerationAppealCase {
  appeal: ModerationAppeal;
  restriction?: MessagingRestriction | null;
  incidents: ModerationIncident[];
  confirmed_last_90_days?: number | null;
  history: SenderHistory;
}

/** What sets the order in which cases are reviewed. */
export interface ScoreParameters {
  scoreStart: number;
  scoreStep: number;
  scoreCap: number;
  scoreWindowDays: number;
  priorityAttempts: number;
  evidenceRetentionDays: number;
}

export interface ModerationConfig {
  current: ScoreParameters;
  /** A policy, and not changed here. */
  enforcement: { confirmedWindowDays: number; urgentMaxHours: number; seniorMaxDays: number };
  retention?: { legalReview?: string };
}

export type TrustRole = 'MESSAGING_REVIEWER' | 'CONTENT_REVIEWER' | 'SENIOR_TRUST_REVIEWER';

export interface TrustGrant {
  grant_id: string;
  operator_id: string;
  role: TrustRole;
  granted_at: string;
}

export type TakedownStatus = 'ACTIVE' | 'APPEALS' | 'ALL';

export const VIDEO_TAKEDOWN_REASONS = [
  'WRONG_PRODUCT',
  'CONTACT_DETAILS',
  'OFF_PLATFORM_PAYMENT',
  'MISLEADING',
  'OFFENSIVE_OR_UNSAFE',
  'RIGHTS_COMPLAINT',
  'OTHER',
] as const;
export type VideoTakedownReason = (typeof VIDEO_TAKEDOWN_REASONS)[number];

export interface VideoTakedown {
  takedown_id: string;
  video_id: string;
  /** The listing. */
  merchant_product_id: string;
  product_name?: string | null;
  merchant_id: string;
  merchant_name?: string | null;
  hidden_at: string;
  hidden_by?: string | null;
  reason_text: string;
  note?: string | null;
  /** Set once the takedown is over. */
  ended_at?: string | null;
  end_kind?: string | null;
  appeal_status?: string | null;
  appeal_statement?: string | null;
  appeal_decision_reason?: string | null;
}

export interface ListingVideo {
  video_id: string;
  url: string;
  hidden_at?: string | null;
}

export interface CommerceModerationSummary {
  since: string;
  /** Of the recorded incidents. */
  total: number;
  rows: {
    surface: string;
    /** Delivered as a signal rather than blocked. */
    delivered: boolean;
    review_outcome: Finding;
    count: number;
  }[];
}

export const getCommerceModerationSummary = (days: number) =>
  get<CommerceModerationSummary>(`${BASE}/commerce-summary?days=${days}`);

export const listModerationFlags = (status: CaseStatus = 'OPEN') =>
  get<ModerationCaseRow[]>(BASE + path`/flags?status=${status}`);

export const getModerationFlag = (flagId: string) =>
  get<ModerationCase>(BASE + path`/flags/${flagId}`);

export interface IncidentReview {
  outcome: Exclude<Finding, 'PENDING'>;
  reason: string;
  serious: boolean;
  /** The finding that the reviewer saw. */
  expectedReviewedAt?: string | null;
  expectedOutcome: Finding;
}

export const reviewModerationIncident = (incidentId: string, body: IncidentReview) =>
  post(BASE + path`/incidents/${incidentId}/review`, body, 'versioned');

export interface RestrictionRequest {
  kind: RestrictionKind;
  reason: string;
  expectedVersion: number;
  /** For one person of a business; without it the whole business is restricted. */
  scope?: 'PERSON';
  personId?: string;
  days?: number;
  hours?: number;
  /** The serious incident that an urgent restriction rests on. */
  incidentId?: string;
}

export const applyMessagingRestriction = (flagId: string, body: RestrictionRequest) =>
  post(BASE + path`/flags/${flagId}/restrictions`, body);

export const liftMessagingRestriction = (restrictionId: string, reason: string, still: StillSo) =>
  post(BASE + path`/restrictions/${restrictionId}/lift`, { reason }, still);

export const resolveModerationFlag = (
  flagId: string,
  body: { decision: Resolution; reason: string; expectedVersion: number },
) => post(BASE + path`/flags/${flagId}/resolve`, body, 'versioned');

export const listModerationAppeals = (status: AppealStatus = 'OPEN') =>
  get<ModerationAppealRow[]>(BASE + path`/appeals?status=${status}`);

export const getModerationAppeal = (appealId: string) =>
  get<ModerationAppealCase>(BASE + path`/appeals/${appealId}`);

export const decideModerationAppeal = (
  appealId: string,
  body: { outcome: AppealOutcome; reason: string },
  still: StillSo,
) => post(BASE + path`/appeals/${appealId}/decide`, body, still);

export const getModerationConfig = () => get<ModerationConfig>(`${BASE}/config`);

export const setModerationConfig = (body: ScoreParameters & { reason: string }, still: StillSo) =>
  put(`${BASE}/config`, body, still);

export const listTrustGrants = () => get<TrustGrant[]>(`${BASE}/trust-roles`);

export const grantTrustRole = (operatorId: string, role: TrustRole, reason?: string) =>
  post(`${BASE}/trust-roles`, { operatorId, role, reason });

export const revokeTrustRole = (grantId: string) =>
  post(BASE + path`/trust-roles/${grantId}/revoke`, undefined, 'same again');

export const listVideoTakedowns = (status: TakedownStatus = 'ACTIVE') =>
  get<VideoTakedown[]>(VIDEOS + path`/takedowns?status=${status}`);

export const listModerationVideos = (listingId: string) =>
  get<ListingVideo[]>(VIDEOS + path`/${listingId}/gallery`);

export interface VideoHide {
  reasonCode: VideoTakedownReason;
  note?: string;
  videoId: string;
  /** The video's address as the reviewer saw it. */
  expectedUrl: string;
}

export const hideProductVideo = (listingId: string, body: VideoHide) =>
  post(VIDEOS + path`/${listingId}/hide`, body, 'versioned');

export const restoreProductVideo = (
  listingId: string,
  reason: string,
  { videoId, takedownId }: { videoId?: string; takedownId?: string },
  still: StillSo,
) =>
  post(
    VIDEOS + path`/${listingId}/restore`,
    {
      reason,
      videoId: videoId || undefined,
      takedownId: takedownId || undefined,
    },
    still,
  );

export const decideVideoAppeal = (
  takedownId: string,
  body: { outcome: AppealOutcome; reason: string },
  still: StillSo,
) => post(VIDEOS + path`/takedowns/${takedownId}/appeal-decision`, body, still);
