import { get, type KnownBy, path, post, put, type StillSo, withQuery } from '../request';
import type {
  InterviewAdvice,
  InterviewRequest,
  InterviewStatus,
  OfferRequest,
  RecruitmentAccessList,
  RecruitmentApplication,
  RecruitmentApplicationFilters,
  RecruitmentApplicationList,
  RecruitmentApprovalQueue,
  RecruitmentCareersContent,
  RecruitmentCareersPage,
  RecruitmentDashboard,
  RecruitmentEmailList,
  RecruitmentEmailStatus,
  RecruitmentEvent,
  RecruitmentInterviewList,
  RecruitmentPermission,
  RecruitmentProfile,
  RecruitmentSettings,
  RecruitmentSettingsAnswer,
  RecruitmentVacancyDetail,
  RecruitmentVacancyList,
  RecruitmentVacancyWrite,
  RecruitmentWorkerMatches,
  VacancyMoveRequest,
} from './recruitmentRecords';

const ROOT = '/operations/recruitment';

type QueryValues = Record<string, string | number | boolean | null | undefined>;

/** Unlike elsewhere, a "false" travels too. */
const asked = (address: string, values: QueryValues): string =>
  withQuery(
    address,
    Object.fromEntries(
      Object.entries(values).map(([name, value]) => [name, value === false ? 'false' : value]),
    ),
  );

const application = (applicationId: string) =>
  path`/operations/recruitment/applications/${applicationId}`;
const vacancy = (vacancyId: string) => path`/operations/recruitment/vacancies/${vacancyId}`;
const interview = (interviewId: string) => path`/operations/recruitment/interviews/${interviewId}`;

const answersApplication = (address: string, body: object = {}, known: KnownBy = 'told first') =>
  post<RecruitmentApplication>(address, body, known);

/** The hiring of the platform's own staff. The service owns its rules; this only asks. */
export const recruitmentApi = {
  me: () => get<RecruitmentProfile>(`${ROOT}/me`),
  dashboard: () => get<RecruitmentDashboard>(`${ROOT}/dashboard`),
  workers: (q: string) => get<RecruitmentWorkerMatches>(asked(`${ROOT}/workers`, { q })),
  audit: (entityType: string, page: number) =>
    get<{ events: RecruitmentEvent[] }>(asked(`${ROOT}/audit`, { entityType, page })),

  access: () => get<RecruitmentAccessList>(`${ROOT}/access`),
  grant: (
    body: { operatorId?: string; permissions?: RecruitmentPermission[]; reason?: string } = {},
  ) => post<RecruitmentAccessList>(`${ROOT}/access`, body),
  revoke: (grantId: string, reason: string) =>
    post<RecruitmentAccessList>(
      path`/operations/recruitment/access/${grantId}/revoke`,
      { reason },
      'same again',
    ),

  settings: () => get<RecruitmentSettingsAnswer>(`${ROOT}/settings`),
  saveSettings: (body: RecruitmentSettings, still: StillSo) =>
    put<{ settings: RecruitmentSettings }>(`${ROOT}/settings`, body, still),

  content: () => get<RecruitmentCareersContent>(`${ROOT}/content`),
  saveContent: (expectedVersion: number, draft: RecruitmentCareersPage) =>
    put<RecruitmentCareersContent>(`${ROOT}/content`, { expectedVersion, draft }, 'versioned'),
  publishContent: (expectedVersion: number) =>
    post<RecruitmentCareersContent>(`${ROOT}/content/publish`, { expectedVersion }, 'versioned'),

  vacancies: (status: string, q: string) =>
    get<RecruitmentVacancyList>(asked(`${ROOT}/vacancies`, { status, q })),
  vacancy: (vacancyId: string) => get<RecruitmentVacancyDetail>(vacancy(vacancyId)),
  createVacancy: (body: RecruitmentVacancyWrite | Record<string, never> = {}) =>
    post<RecruitmentVacancyDetail>(`${ROOT}/vacancies`, body),
  updateVacancy: (vacancyId: string, body: RecruitmentVacancyWrite) =>
    put<RecruitmentVacancyDetail>(vacancy(vacancyId), body, 'versioned'),
  duplicateVacancy: (vacancyId: string) => post(`${vacancy(vacancyId)}/duplicate`, {}),
  vacancyAction: (
    vacancyId: string,
    action: string,
    body: VacancyMoveRequest | Record<string, never> = {},
  ) =>
    post<RecruitmentVacancyDetail>(
      path`/operations/recruitment/vacancies/${vacancyId}/actions/${action}`,
      body,
      'versioned',
    ),

  applications: (filters: RecruitmentApplicationFilters) =>
    get<RecruitmentApplicationList>(asked(`${ROOT}/applications`, { ...filters })),
  application: (applicationId: string) => get<RecruitmentApplication>(application(applicationId)),
  move: (
    applicationId: string,
    move: string,
    body?: { expectedVersion: number; reason?: string; notifyCandidate?: boolean },
  ) =>
    answersApplication(
      path`/operations/recruitment/applications/${applicationId}/moves/${move}`,
      body,
      'versioned',
    ),
  screening: (applicationId: string, body: { expectedVersion: number; result: string }) =>
    put<RecruitmentApplication>(`${application(applicationId)}/screening`, body, 'versioned'),
  addNote: (applicationId: string, body: string) =>
    answersApplication(`${application(applicationId)}/notes`, { body }),
  assign: (applicationId: string, operatorId: string, role: string) =>
    answersApplication(`${application(applicationId)}/assignments`, { operatorId, role }),
  unassign: (applicationId: string, assignmentId: string) =>
    answersApplication(
      path`/operations/recruitment/applications/${applicationId}/assignments/${assignmentId}/remove`,
      {},
      'same again',
    ),
  message: (applicationId: string, body?: { message: string; requestKey: string }) =>
    answersApplication(`${application(applicationId)}/messages`, body, 'keyed'),
  /** A path on the service or a full address, valid for a few minutes. */
  openDocument: (applicationId: string, documentId: string) =>
    get<{ url: string }>(
      path`/operations/recruitment/applications/${applicationId}/documents/${documentId}/open`,
    ),

  interviews: (when: 'upcoming' | 'past') =>
    get<RecruitmentInterviewList>(asked(`${ROOT}/interviews`, { when })),
  scheduleInterview: (applicationId: string, body?: InterviewRequest) =>
    answersApplication(`${application(applicationId)}/interviews`, body),
  updateInterview: (interviewId: string, body: InterviewRequest) =>
    put<RecruitmentApplication>(interview(interviewId), body, 'versioned'),
  closeInterview: (
    interviewId: string,
    body?: {
      status: InterviewStatus;
      outcome?: string;
      recommendedNextStep?: InterviewAdvice | null;
      expectedVersion: number;
    },
  ) => answersApplication(`${interview(interviewId)}/close`, body, 'versioned'),
  feedback: (
    interviewId: string,
    body: { recommendation: InterviewAdvice; rating: number | null; comments: string },
  ) => put<RecruitmentApplication>(`${interview(interviewId)}/feedback`, body, 'own'),

  saveOffer: (applicationId: string, body: OfferRequest) =>
    put<RecruitmentApplication>(`${application(applicationId)}/offer`, body, 'versioned'),
  recommend: (applicationId: string, body?: { expectedVersion: number; summary: string }) =>
    answersApplication(`${application(applicationId)}/recommendation`, body, 'versioned'),
  withdrawRecommendation: (
    applicationId: string,
    body?: { expectedVersion: number; reason: string },
  ) =>
    answersApplication(`${application(applicationId)}/recommendation/withdraw`, body, 'versioned'),
  approvals: () => get<RecruitmentApprovalQueue>(`${ROOT}/approvals`),
  decide: (
    recommendationId: string,
    body?: {
      decision: string;
      comment: string;
      /** The terms that were decided on. */
      offerTermsHash?: string;
      expectedVersion: number;
    },
  ) =>
    answersApplication(
      path`/operations/recruitment/approvals/${recommendationId}/decision`,
      body,
      'versioned',
    ),
  issueOffer: (applicationId: string, expectedVersion: number) =>
    answersApplication(
      `${application(applicationId)}/offer/issue`,
      { expectedVersion },
      'versioned',
    ),
  offerResponse: (applicationId: string, body?: { expectedVersion: number; response: string }) =>
    answersApplication(`${application(applicationId)}/offer/response`, body, 'versioned'),
  rescindOffer: (applicationId: string, body?: { expectedVersion: number; reason: string }) =>
    answersApplication(`${application(applicationId)}/offer/rescind`, body, 'versioned'),
  hire: (applicationId: string, expectedVersion: number) =>
    answersApplication(`${application(applicationId)}/hire`, { expectedVersion }, 'versioned'),

  emails: (status: RecruitmentEmailStatus) =>
    get<RecruitmentEmailList>(asked(`${ROOT}/emails`, { status })),
  retryEmail: (emailId: string) => post(path`/operations/recruitment/emails/${emailId}/retry`, {}),
};
