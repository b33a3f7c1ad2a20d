/** A right to one task of recruitment. The service may know further ones. */
export type RecruitmentPermission =
  | 'DASHBOARD_VIEW'
  | 'VACANCY_VIEW'
  | 'VACANCY_EDIT'
  | 'VACANCY_PUBLISH'
  | 'CANDIDATE_VIEW'
  | 'APPLICATION_REVIEW'
  | 'INTERVIEW_MANAGE'
  | 'HR_RECOMMEND'
  | 'FINAL_APPROVAL'
  | 'CANDIDATE_EMAIL'
  | 'CAREERS_CONTENT_EDIT'
  | 'SETTINGS_MANAGE'
  | 'AUDIT_VIEW';

/** What the signed-in worker may do in recruitment. */
export interface RecruitmentProfile {
  permissions: RecruitmentPermission[];
  /** Named on an application as a reviewer or an interviewer. */
  assigned: boolean;
  /** May give and remove recruitment access. */
  canManageAccess: boolean;
}

/** One entry of a history. */
export interface RecruitmentEvent {
  eventId: string;
  action?: string | null;
  at: string;
  by?: string | null;
  note?: string | null;
  /** Of the application; only in the audit trail, like the next. */
  reference?: string | null;
  vacancyTitle?: string | null;
}

/** Null: the worker's access does not cover the count. */
export interface RecruitmentTiles {
  openVacancies?: number | null;
  draftVacancies?: number | null;
  awaitingScreening?: number | null;
  shortlisted?: number | null;
  interviewStage?: number | null;
  interviewsToClose?: number | null;
  awaitingCeo?: number | null;
  offersAwaitingResponse?: number | null;
  myUpcomingInterviews?: number | null;
}

/** The public Careers page, with a suggested post that holds its address. */
export interface CareersLink {
  url?: string | null;
  post?: string | null;
}

export interface RecruitmentDashboard {
  tiles: RecruitmentTiles;
  /** Within 7 days. */
  closingSoon: { vacancyId: string; title: string; closesAt: string }[];
  careers?: CareersLink | null;
  recent: RecruitmentEvent[];
}

export type VacancyStatus =
  'DRAFT' | 'PENDING_PUBLICATION' | 'OPEN' | 'PAUSED' | 'CLOSED' | 'ARCHIVED';

/** Each from a code to its label, in the order to offer them. */
export interface RecruitmentVacancyOptions {
  employmentTypes: Record<string, string>;
  workArrangements: Record<string, string>;
  compensationPeriods: Record<string, string>;
}

export interface RecruitmentVacancySummary {
  vacancyId: string;
  title: string;
  status: VacancyStatus;
  department?: string | null;
  location?: string | null;
  employmentType?: string | null;
  applicationCount: number;
  closesAt?: string | null;
  share: { public: boolean; url?: string | null };
}

export interface RecruitmentVacancyList {
  vacancies: RecruitmentVacancySummary[];
  counts?: Partial<Record<VacancyStatus, number>>;
  can: { create: boolean };
  options: RecruitmentVacancyOptions;
  /** While it is missing no vacancy can be published. */
  privacyNoticePublished: boolean;
  careers: CareersLink;
}

export type ScreeningAnswer = 'TEXT' | 'LONG_TEXT' | 'YES_NO' | 'CHOICE';

export interface RecruitmentScreeningQuestion {
  question: string;
  type: ScreeningAnswer;
  required: boolean;
  /** Of a choice only. */
  options?: string[];
}

/** How the public page will read. */
export interface RecruitmentVacancyPreview {
  title?: string | null;
  department?: string | null;
  location?: string | null;
  employmentTypeLabel?: string | null;
  workArrangementLabel?: string | null;
  closesAt?: string | null;
  /** Null: none is shown. */
  compensation?: {
    currency: string;
    min?: string | null;
    max?: string | null;
    periodLabel: string;
  } | null;
  summary?: string | null;
  description?: string | null;
  responsibilities: string[];
  requiredQualifications: string[];
  preferredQualifications: string[];
  experience?: string | null;
  applicationProcess?: string | null;
  screeningQuestions: RecruitmentScreeningQuestion[];
}

interface VacancyTexts {
  title: string;
  /** The end of the public web address. */
  slug: string;
  department: string;
  location: string;
  summary: string;
  description: string;
  employmentType: string;
  workArrangement?: string | null;
  /** Decimal amounts. */
  compensationMin?: string | null;
  compensationMax?: string | null;
  compensationPublic: boolean;
  opensAt?: string | null;
  closesAt?: string | null;
  /** Listed first on the Careers page. */
  featured: boolean;
  hiringManagerOperatorId?: string | null;
  hiringManagerName?: string | null;
  screeningQuestions: RecruitmentScreeningQuestion[];
}

export interface RecruitmentVacancy extends VacancyTexts {
  vacancyId: string;
  version: number;
  status: VacancyStatus;
  /** It has been published, and its address is fixed. */
  slugLocked: boolean;
  responsibilities: string[];
  requiredQualifications: string[];
  preferredQualifications: string[];
  experience?: string | null;
  applicationProcess?: string | null;
  compensationCurrency?: string | null;
  compensationPeriod?: string | null;
  applicationCount: number;
  updatedAt: string;
  updatedBy?: string | null;
  closeReason?: string | null;
  actions: {
    edit: boolean;
    duplicate: boolean;
    /** The moves that the worker may make now, in the order to offer them. */
    transitions: VacancyMove[];
  };
  preview: RecruitmentVacancyPreview;
  share: CareersLink & { message?: string | null };
}

export interface VacancyMove {
  action: string;
  label: string;
}

export interface RecruitmentVacancyDetail {
  vacancy: RecruitmentVacancy;
  history: RecruitmentEvent[];
}

/** What an editor saves: lists go out as one text with an entry a line. */
export interface RecruitmentVacancyWrite extends VacancyTexts {
  responsibilities: string;
  requiredQualifications: string;
  preferredQualifications: string;
  experience: string;
  applicationProcess: string;
  compensationCurrency: string;
  compensationPeriod: string;
  /** Absent for a new one. */
  expectedVersion?: number;
}

export interface VacancyMoveRequest {
  expectedVersion: number;
  reason: string;
  /** Null: no closing date. */
  closesAt?: string | null;
}

export type ApplicationStatus =
  | 'SUBMITTED'
  | 'SCREENING'
  | 'SHORTLISTED'
  | 'INTERVIEW'
  | 'FINAL_REVIEW'
  | 'AWAITING_CEO_APPROVAL'
  | 'OFFER_APPROVED'
  | 'OFFER_ISSUED'
  | 'OFFER_ACCEPTED'
  | 'HIRED'
  | 'OFFER_DECLINED'
  | 'REJECTED'
  | 'WITHDRAWN';

/** In the order in which they travel. */
export interface RecruitmentApplicationFilters {
  status?: string;
  vacancyId?: string;
  department?: string;
  q?: string;
  from?: string | null;
  mine?: boolean;
  page?: number;
}

export interface RecruitmentApplicationRow {
  applicationId: string;
  candidateName: string;
  reference: string;
  vacancyTitle: string;
  submittedAt: string;
  status: ApplicationStatus;
  statusLabel: string;
  assignedReviewer?: string | null;
  nextAction?: string | null;
}

export interface RecruitmentApplicationList {
  applications: RecruitmentApplicationRow[];
  total: number;
  pageSize: number;
  /** False: only those that the worker is named on. */
  seesAll: boolean;
  filters: { vacancies: { vacancyId: string; title: string }[]; departments: string[] };
}

export type InterviewType = 'PHONE' | 'VIDEO' | 'IN_PERSON' | 'ASSESSMENT';
export type InterviewStatus = 'SCHEDULED' | 'COMPLETED' | 'NO_SHOW' | 'CANCELLED';
export type InterviewAdvice = 'ADVANCE' | 'HOLD' | 'REJECT';

export interface RecruitmentFeedback {
  feedbackId: string;
  mine: boolean;
  by?: string | null;
  recommendation: InterviewAdvice;
  /** From 1 to 5. */
  rating?: number | null;
  comments?: string | null;
  at: string;
}

export interface RecruitmentInterview {
  interviewId: string;
  version: number;
  type: InterviewType;
  scheduledAt: string;
  durationMinutes: number;
  status: InterviewStatus;
  candidateInstructions?: string | null;
  internalNotes?: string | null;
  interviewers: { operatorId: string; name: string }[];
  outcome?: string | null;
  recommendedNextStep?: InterviewAdvice | null;
  feedback: RecruitmentFeedback[];
  canGiveFeedback: boolean;
}

export interface RecruitmentOffer {
  versionNo: number;
  /** One that is superseded or withdrawn isn't the current one. */
  status: string;
  jobTitle: string;
  /** Its first ten characters are the date. */
  startDate?: string | null;
  compensationAmount?: string | null;
  compensationCurrency?: string | null;
  compensationPeriod?: string | null;
  /** The amount as it is shown. */
  compensation?: string | null;
  terms?: string | null;
  /** Goes back with a decision on these terms. */
  termsHash: string;
  createdBy?: string | null;
  createdAt: string;
  issuedAt?: string | null;
}

export interface RecruitmentRecommendation {
  recommendationId: string;
  status: string;
  recommendedBy?: string | null;
  recommendedAt: string;
  summary?: string | null;
  decidedAt?: string | null;
  decidedBy?: string | null;
  decisionComment?: string | null;
}

export interface ApplicationMove {
  move: string;
  label: string;
  /** The status that it leads to. */
  to: ApplicationStatus;
  needsReason: boolean;
  emailsCandidate: boolean;
}

/** What the worker may do with an application now. */
export interface ApplicationRights {
  moves: ApplicationMove[];
  assignReviewer: boolean;
  assignInterviewer: boolean;
  recordScreening: boolean;
  seeNotes: boolean;
  writeNotes: boolean;
  scheduleInterview: boolean;
  manageInterviews: boolean;
  prepareOffer: boolean;
  submitRecommendation: boolean;
  withdrawRecommendation: boolean;
  issueOffer: boolean;
  recordOfferResponse: boolean;
  confirmHire: boolean;
  rescindOffer: boolean;
  decide: boolean;
  messageCandidate: boolean;
}

export interface RecruitmentApplication {
  applicationId: string;
  version: number;
  reference: string;
  status: ApplicationStatus;
  statusLabel: string;
  /** Nobody can give interview feedback any more. */
  terminal: boolean;
  vacancy?: { title: string } | null;
  submittedAt: string;
  nextAction?: string | null;
  viewing: { viaAssignment: boolean; viaApproval: boolean };
  possibleDuplicate?: { reference: string } | null;
  personalDataRemovedAt?: string | null;
  candidate: {
    fullName: string;
    email?: string | null;
    phone?: string | null;
    location?: string | null;
  };
  privacy: { noticeVersion?: string | number | null; acknowledgedAt?: string | null };
  /** Labels of the campaign that brought the candidate. */
  attribution?: Record<string, string | undefined> | null;
  responses: {
    experience?: string | null;
    education?: string | null;
    skills?: string | null;
    coverLetter?: string | null;
    answers: { id: string; question: string; answer?: string | null }[];
  };
  /** The vacancy as it was when they applied. */
  appliedTo?: {
    versionNo: number;
    publishedAt: string;
    content: {
      title: string;
      description?: string | null;
      responsibilities?: string[];
      requiredQualifications?: string[];
    };
  } | null;
  documents: { documentId: string; kind: string; name: string; sizeBytes: number }[];
  documentsHidden: boolean;
  assignedReviewer?: string | null;
  assignments: { assignmentId: string; name: string; role: string; assignedAt: string }[];
  screeningResult?: string | null;
  declineReason?: string | null;
  notes: { noteId: string; by?: string | null; at: string; body: string }[];
  interviews: RecruitmentInterview[];
  offers: RecruitmentOffer[];
  recommendations: RecruitmentRecommendation[];
  emails: {
    emailId: string;
    subject: string;
    status: string;
    sentAt?: string | null;
    createdAt: string;
    attempts: number;
    lastError?: string | null;
  }[];
  timeline: RecruitmentEvent[];
  can: ApplicationRights;
}

export interface RecruitmentInterviewRow {
  interviewId: string;
  applicationId: string;
  candidateName: string;
  vacancyTitle: string;
  reference: string;
  status: InterviewStatus;
  type: InterviewType;
  scheduledAt: string;
  durationMinutes: number;
  interviewers: string[];
  feedbackGiven: number;
  feedbackExpected: number;
  myFeedbackMissing: boolean;
  needsClosing: boolean;
}

export interface RecruitmentInterviewList {
  interviews: RecruitmentInterviewRow[];
  seesAll: boolean;
}

export interface InterviewRequest {
  type: InterviewType;
  scheduledAt: string;
  durationMinutes: number;
  timezone: string;
  candidateInstructions: string;
  internalNotes: string;
  interviewerIds: string[];
  /** The application's for a new interview, the interview's own for a change. */
  expectedVersion: number;
}

export interface OfferRequest {
  expectedVersion: number;
  jobTitle: string;
  startDate?: string | null;
  compensationAmount?: string | null;
  compensationCurrency: string;
  compensationPeriod: string;
  terms: string;
}

export interface RecruitmentApprovalRow {
  recommendationId: string;
  applicationId: string;
  candidateName: string;
  vacancyTitle: string;
  reference: string;
  department?: string | null;
  status: string;
  recommendedBy?: string | null;
  recommendedAt: string;
  waitingDays?: number | null;
  decidedAt?: string | null;
  decidedBy?: string | null;
}

export interface RecruitmentApprovalQueue {
  canDecide: boolean;
  waiting: RecruitmentApprovalRow[];
  decided: RecruitmentApprovalRow[];
}

/** The text of the public Careers page. A single text may be missing until it was first written. */
export interface RecruitmentCareersPage {
  heroHeading: string;
  heroText: string;
  ctaLabel: string;
  aboutHeading: string;
  aboutText: string;
  cultureHeading: string;
  cultureText: string;
  benefits: { title: string; text: string }[];
  processHeading: string;
  processSteps: { title: string; text: string }[];
  faq: { question: string; answer: string }[];
  contactText: string;
  privacyNoticeTitle: string;
  privacyNoticeBody: string;
}

export interface RecruitmentCareersContent {
  version: number;
  draft: RecruitmentCareersPage;
  published: boolean;
  publishedAt?: string | null;
  publishedBy?: string | null;
  hasUnpublishedChanges: boolean;
  note?: string | null;
  /** Those that still hold text marked "[TO CONFIRM ...]". */
  unconfirmedSections: string[];
  publicUrl: string;
}

export interface RecruitmentGrant {
  grantId: string;
  label: string;
  grantedBy?: string | null;
  grantedAt: string;
}

export interface RecruitmentAccessList {
  rules: string[];
  finalApprovers: string[];
  presets: { key: string; label: string; permissions: RecruitmentPermission[] }[];
  permissions: { permission: RecruitmentPermission; label: string; grantable: boolean }[];
  workers: {
    operatorId: string;
    name: string;
    isYou: boolean;
    status: string;
    grants: RecruitmentGrant[];
  }[];
}

export type DocumentType = 'PDF' | 'DOCX';

export interface RecruitmentSettings {
  /** Where candidates write to. */
  contactEmail?: string | null;
  maxFileBytes: number;
  maxSupportingDocuments: number;
  allowedTypes: DocumentType[];
  /** After an unsuccessful or withdrawn application. Null: nothing is removed. */
  retentionDays?: number | null;
  notifyNewApplication: boolean;
  notifyApprovalNeeded: boolean;
  notifyDecision: boolean;
  /** 0: never, like the next. */
  interviewReminderHours: number;
  decisionReminderDays: number;
}

export interface RecruitmentSettingsAnswer {
  settings: RecruitmentSettings;
  limits: { hardMaxFileBytes: number; hardMaxSupporting: number };
}

export type RecruitmentEmailStatus = 'FAILED' | 'PENDING' | 'SENT';

export interface RecruitmentEmail {
  emailId: string;
  subject: string;
  /** Anything but "CANDIDATE" is staff. */
  recipientKind: string;
  to: string;
  status: RecruitmentEmailStatus;
  createdAt: string;
  sentAt?: string | null;
  attempts: number;
  lastError?: string | null;
  nextAttemptAt?: string | null;
}

export interface RecruitmentEmailList {
  emails: RecruitmentEmail[];
  counts: Partial<Record<RecruitmentEmailStatus, number>>;
  /** False: they are only recorded. */
  delivers: boolean;
  canRetry: boolean;
}

/** Active workers. */
export interface RecruitmentWorkerMatches {
  workers: { operatorId: string; name: string }[];
}
