/*
 * Supplies what the recruitment screens start from: labels, access presets, settings, the Careers
 * page with its draft, and a few emails. Most of it is constant and built once, when the module
 * loads. The emails come from a function instead, because their times are relative to now.
 */
import type {
  RecruitmentAccessList,
  RecruitmentCareersPage,
  RecruitmentEmail,
  RecruitmentPermission,
  RecruitmentSettings,
  RecruitmentVacancyOptions,
} from '../../../operations-app/api/recruitment/recruitmentRecords';
import { timeAgo } from '../ago';

/**
 * The keys are the stored codes and the values the words for them, so a label can change freely
 * while a key can't.
 */
export const VACANCY_OPTIONS: RecruitmentVacancyOptions = {
  employmentTypes: {
    FULL_TIME: 'Full time',
    PART_TIME: 'Part time',
    CONTRACT: 'Contract',
    INTERNSHIP: 'Internship',
  },
  workArrangements: { ON_SITE: 'On site', HYBRID: 'Hybrid', REMOTE: 'Remote' },
  compensationPeriods: { HOUR: 'hour', DAY: 'day', WEEK: 'week', MONTH: 'month', YEAR: 'year' },
};

/**
 * The `Record` over `RecruitmentPermission` makes the compiler ask for a label as soon as the app
 * gains a permission.
 */
export const PERMISSION_LABELS: Readonly<Record<RecruitmentPermission, string>> = {
  DASHBOARD_VIEW: 'See the recruitment dashboard',
  VACANCY_VIEW: 'Read vacancies',
  VACANCY_EDIT: 'Write vacancies',
  VACANCY_PUBLISH: 'Publish, pause and close vacancies',
  CANDIDATE_VIEW: 'Read applications and candidate details',
  APPLICATION_REVIEW: 'Screen and move applications',
  INTERVIEW_MANAGE: 'Plan and close interviews',
  HR_RECOMMEND: 'Prepare offers and recommend a hire',
  FINAL_APPROVAL: 'Approve a hire',
  CANDIDATE_EMAIL: 'Write to candidates',
  CAREERS_CONTENT_EDIT: 'Write and publish the Careers page',
  SETTINGS_MANAGE: 'Change recruitment settings',
  AUDIT_VIEW: 'Read the recruitment history',
};

/**
 * Ready-made bundles of permissions, typed by the API. They are separate from the list `RECRUITER`
 * in people.ts, so editing a preset doesn't change what the seeded people may do.
 */
export const ACCESS_PRESETS: RecruitmentAccessList['presets'] = [
  {
    key: 'recruiter',
    label: 'Recruiter',
    permissions: [
      'DASHBOARD_VIEW',
      'VACANCY_VIEW',
      'VACANCY_EDIT',
      'CANDIDATE_VIEW',
      'APPLICATION_REVIEW',
      'INTERVIEW_MANAGE',
      'CANDIDATE_EMAIL',
    ],
  },
  {
    key: 'hiring-manager',
    label: 'Hiring manager',
    permissions: ['DASHBOARD_VIEW', 'VACANCY_VIEW', 'CANDIDATE_VIEW', 'HR_RECOMMEND'],
  },
  { key: 'ceo', label: 'CEO', permissions: ['DASHBOARD_VIEW', 'FINAL_APPROVAL'] },
];

/**
 * Sentences to read, not checks. They have to be kept in line by hand with what the sandbox does.
 */
export const ACCESS_RULES = [
  'Each permission is given for one task, with a reason.',
  'Only the CEO approves a hire. The owner names the CEO; it cannot be given here.',
  'Nobody gives or removes their own access.',
];

/**
 * `maxFileBytes` is 5 × 1024 × 1024, thus 5 MiB for a file.
 */
export const RECRUITMENT_SETTINGS: RecruitmentSettings = {
  contactEmail: 'careers@vemora.example',
  maxFileBytes: 5_242_880,
  maxSupportingDocuments: 3,
  allowedTypes: ['PDF', 'DOCX'],
  retentionDays: 365,
  notifyNewApplication: true,
  notifyApprovalNeeded: true,
  notifyDecision: false,
  interviewReminderHours: 24,
  decisionReminderDays: 3,
};

/**
 * `CAREERS_DRAFT` spreads this object and replaces only `benefits`, so a change to any other text
 * here reaches the draft too. The copy is shallow: both share the same `processSteps` and `faq`
 * arrays, and changing one of those in place would alter both pages.
 */
export const CAREERS_PAGE: RecruitmentCareersPage = {
  heroHeading: 'Build the market with us',
  heroText: 'Vemora brings Uganda’s shops, riders and customers together. Come and help.',
  ctaLabel: 'See open positions',
  aboutHeading: '',
  aboutText:
    'We run a marketplace with deliveries in Kampala, Entebbe, Jinja, Mbarara, Gulu and Mbale.',
  cultureHeading: '',
  cultureText: '',
  benefits: [],
  processHeading: '',
  processSteps: [
    { title: 'Apply', text: 'Fill in the form and add your CV.' },
    { title: 'Interview', text: 'We call you, then we meet.' },
    { title: 'Decision', text: 'You hear from us either way.' },
  ],
  faq: [
    {
      question: 'Can I apply for two positions?',
      answer: 'Yes, with an application for each.',
    },
  ],
  contactText: 'Write to the recruitment team with any question about your application.',
  privacyNoticeTitle: 'How we use your application',
  privacyNoticeBody:
    'We use what you send only to decide on your application. Few people can read it, and it is removed after the period that the law allows.',
};

/** The draft goes further than the published page. */
export const CAREERS_DRAFT: RecruitmentCareersPage = {
  ...CAREERS_PAGE,
  benefits: [{ title: 'Airtime', text: '[TO CONFIRM with Finance: how much a month]' }],
};

/**
 * Each call builds new objects with times counted from that call. A positive argument to `timeAgo`
 * lies in the past and a negative one in the future, so the pending email, made 12 ago, is tried
 * again in 8. The failed one has used five attempts and has no `nextAttemptAt`.
 */
export const createRecruitmentEmails = (): RecruitmentEmail[] => [
  {
    emailId: 'recruitment-email-1',
    subject: 'We received your application',
    recipientKind: 'CANDIDATE',
    to: 'sharon.adong@example.com',
    status: 'FAILED',
    createdAt: timeAgo(1500),
    attempts: 5,
    lastError: 'The mailbox is full.',
  },
  {
    emailId: 'recruitment-email-2',
    subject: 'A new application waits for you',
    recipientKind: 'STAFF',
    to: 'joseph.okello@example.com',
    status: 'PENDING',
    createdAt: timeAgo(12),
    attempts: 1,
    lastError: 'No answer from the mail server.',
    nextAttemptAt: timeAgo(-8),
  },
  {
    emailId: 'recruitment-email-3',
    subject: 'Your interview at Vemora',
    recipientKind: 'CANDIDATE',
    to: 'kenneth.olara@example.com',
    status: 'SENT',
    createdAt: timeAgo(2900),
    sentAt: timeAgo(2899),
    attempts: 1,
  },
];
