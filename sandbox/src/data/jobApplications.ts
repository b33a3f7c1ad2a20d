/*
 * Builds sample job applications in many stages of recruitment. Short seeds hold what is special
 * about each candidate, small helpers fill in interviews, offers and recommendations, and one
 * function lays the seeds over a full set of defaults. Each call copies the seeds first, so one
 * caller's edits to them do not reach the next. Times inside the seeds are fixed when the module
 * loads, the others when the function is called.
 */
import type {
  ApplicationStatus,
  RecruitmentApplication,
  RecruitmentFeedback,
  RecruitmentInterview,
} from '../../../operations-app/api/recruitment/recruitmentRecords';
import { DAY, timeAgo } from '../ago';
import type { Post } from '../world/workforce';

/**
 * Records the author by operatorId in place of the flag mine.
 */
type Feedback = Omit<RecruitmentFeedback, 'mine'> & { operatorId: string };

/**
 * Feedback is omitted and declared again so that its entries have the operatorId.
 */
export type Interview = Omit<RecruitmentInterview, 'feedback' | 'canGiveFeedback'> & {
  feedback: Feedback[];
};

/** What the service makes of an application for its reader. */
type Made =
  | 'statusLabel'
  | 'terminal'
  | 'nextAction'
  | 'viewing'
  | 'documentsHidden'
  | 'assignedReviewer'
  | 'emails'
  | 'timeline'
  | 'can';

/**
 * The stored side of an application. Whatever is listed in Made is left out, and assignments and
 * interviews are redeclared to carry operator ids.
 */
export type JobApplication = Omit<RecruitmentApplication, Made | 'assignments' | 'interviews'> & {
  vacancyId: string;
  vacancy: { title: string };
  department: string;
  assignments: (RecruitmentApplication['assignments'][number] & { operatorId: string })[];
  interviews: Interview[];
};

/** The posts that the vacancies are for. */
export const POSTS: Readonly<Record<string, Post>> = {
  'vacancy-1': { title: 'FULFILMENT_OFFICER', scopeLevel: 'CITY', cityId: 'jinja' },
  'vacancy-2': { title: 'SUPPORT_OFFICER', scopeLevel: 'CITY', cityId: 'kampala' },
  'vacancy-5': { title: 'DELIVERY_PARTNER_OFFICER', scopeLevel: 'CITY', cityId: 'mbale' },
  'vacancy-6': { title: 'FINANCE_OFFICER', scopeLevel: 'CITY', cityId: 'kampala' },
};

/**
 * Title and department, in that order, since they are unpacked by position. The constant type
 * makes the keys usable as a type for the seeds. POSTS has the same keys, but nothing enforces
 * that, so add a vacancy to both.
 */
const VACANCIES = {
  'vacancy-1': ['Fulfilment Officer, Jinja', 'Operations'],
  'vacancy-2': ['Support Officer', 'Customer care'],
  'vacancy-5': ['Delivery Partner Officer, Mbale', 'Partners'],
  'vacancy-6': ['Finance Officer', 'Finance'],
} as const;

/**
 * Used as interviewer, author of feedback and assigned reviewer, so that the operatorId is the
 * same in all three.
 */
const MOSES = { operatorId: 'delivery-officer', name: 'Moses Wanyama' };
const JOSEPH = { operatorId: 'country-ceo', name: 'Joseph Okello' };

/**
 * A positive number of minutes puts the interview in the past, a negative one ahead: -DAY is
 * tomorrow. The changes come last and replace whole fields, so a list of interviewers given there
 * takes the place of the default one.
 */
const interview = (
  interviewId: string,
  minutes: number,
  changes: Partial<Interview> = {},
): Interview => ({
  interviewId,
  version: 1,
  type: 'VIDEO',
  scheduledAt: timeAgo(minutes),
  durationMinutes: 45,
  status: 'SCHEDULED',
  candidateInstructions: 'We send you the link by email an hour before.',
  internalNotes: 'Ask about the early shift.',
  interviewers: [MOSES],
  feedback: [],
  ...changes,
});

/**
 * An interview that is over, with one piece of feedback. The feedback is dated 60 minutes after
 * the start, so it falls after the 45 minutes of the interview; a longer duration would need a
 * larger gap.
 */
const heldInterview = (interviewId: string, minutes: number) =>
  interview(interviewId, minutes, {
    status: 'COMPLETED',
    outcome: 'Calm, quick, and knows the work.',
    recommendedNextStep: 'ADVANCE',
    feedback: [
      {
        feedbackId: `${interviewId}-feedback`,
        operatorId: MOSES.operatorId,
        by: MOSES.name,
        recommendation: 'ADVANCE',
        rating: 4,
        comments: 'Answered every question with an example.',
        at: timeAgo(minutes - 60),
      },
    ],
  });

/**
 * The amount appears twice, as digits and in a sentence, and both must be changed together.
 * termsHash is built from the title and version 1, so offers for the same job share it. The start
 * date lies 30 days ahead, and an ISSUED offer went out a day ago, after the recommendation was
 * decided.
 */
const offer = (status: string, jobTitle: string): JobApplication['offers'][number] => ({
  versionNo: 1,
  status,
  jobTitle,
  startDate: timeAgo(-30 * DAY),
  compensationAmount: '1500000',
  compensationCurrency: 'UGX',
  compensationPeriod: 'MONTH',
  compensation: 'UGX 1,500,000 a month',
  terms: 'Full time, with three months of probation and 21 days of leave.',
  termsHash: `terms-${jobTitle}-1`,
  createdBy: JOSEPH.name,
  createdAt: timeAgo(4 * DAY),
  issuedAt: status === 'ISSUED' ? timeAgo(DAY) : null,
});

/**
 * The three fields of the decision exist only once the status is no longer PENDING; spreading
 * false adds no keys. The days run in order: offer drawn up 4 days ago, recommended 3, decided 2.
 */
const recommendation = (id: string, status: string): JobApplication['recommendations'][number] => ({
  recommendationId: `recommendation-${id}`,
  status,
  recommendedBy: JOSEPH.name,
  recommendedAt: timeAgo(3 * DAY),
  summary: 'The strongest of the candidates: four years of similar work, and the team liked them.',
  ...(status !== 'PENDING' && {
    decidedBy: 'Grace Namuli',
    decidedAt: timeAgo(2 * DAY),
    decisionComment: 'Agreed.',
  }),
});

/**
 * Any field of an application may be given, but these three must be. The name is no field of the
 * result; it becomes the candidate's full name and email address.
 */
type Seed = Partial<JobApplication> & {
  name: string;
  status: ApplicationStatus;
  /**
   * Narrower than the string in JobApplication, so looking up the vacancy cannot miss.
   */
  vacancyId: keyof typeof VACANCIES;
};

/**
 * Keys that look like whole numbers are listed in rising order however they are written here, and
 * that position sets the dates and phone numbers. A new key in the middle therefore shifts all
 * that follow. The last seed replaces candidate, responses and documents outright, so that no
 * default personal details remain.
 */
const SEEDS: Readonly<Record<string, Seed>> = {
  '6001': {
    name: 'Sharon Adong',
    status: 'SUBMITTED',
    vacancyId: 'vacancy-1',
    attribution: { source: 'linkedin', campaign: 'careers' },
  },
  '6002': {
    name: 'Kenneth Olara',
    status: 'INTERVIEW',
    vacancyId: 'vacancy-1',
    screeningResult: 'Meets every requirement.',
    interviews: [
      interview('interview-1', -DAY, { interviewers: [MOSES, JOSEPH] }),
      interview('interview-2', 3 * DAY, { type: 'PHONE', durationMinutes: 20 }),
    ],
  },
  // Has an account already, and so becomes a worker when hired.
  '6003': { name: 'Daniel Ochieng', status: 'INTERVIEW', vacancyId: 'vacancy-1' },
  '6004': {
    name: 'Mercy Nabwire',
    status: 'SHORTLISTED',
    vacancyId: 'vacancy-1',
    possibleDuplicate: { reference: 'VR-1206' },
  },
  '6005': { name: 'Paul Wekesa', status: 'SCREENING', vacancyId: 'vacancy-1' },
  '6006': {
    name: 'Mercy Nabwire',
    status: 'REJECTED',
    vacancyId: 'vacancy-1',
    declineReason: 'The CV could not be read.',
  },
  '6007': {
    name: 'Fatuma Nalubega',
    status: 'AWAITING_CEO_APPROVAL',
    vacancyId: 'vacancy-2',
    interviews: [heldInterview('interview-3', 6 * DAY)],
    offers: [offer('PROPOSED', 'Support Officer')],
    recommendations: [recommendation('6007', 'PENDING')],
  },
  '6008': {
    name: 'Ivan Byaruhanga',
    status: 'FINAL_REVIEW',
    vacancyId: 'vacancy-2',
    interviews: [heldInterview('interview-4', 5 * DAY)],
  },
  '6009': {
    name: 'Agnes Kyomuhendo',
    status: 'OFFER_ISSUED',
    vacancyId: 'vacancy-2',
    offers: [offer('ISSUED', 'Support Officer')],
    recommendations: [recommendation('6009', 'APPROVED')],
  },
  '6010': {
    name: 'Tom Okot',
    status: 'OFFER_DECLINED',
    vacancyId: 'vacancy-5',
    offers: [offer('DECLINED', 'Delivery Partner Officer')],
    recommendations: [recommendation('6010', 'APPROVED')],
  },
  '6011': {
    name: 'Stella Namubiru',
    status: 'HIRED',
    vacancyId: 'vacancy-6',
    offers: [offer('ACCEPTED', 'Finance Officer')],
    recommendations: [recommendation('6011', 'APPROVED')],
  },
  '6012': {
    name: 'Removed candidate',
    status: 'REJECTED',
    vacancyId: 'vacancy-6',
    candidate: { fullName: 'Removed candidate' },
    personalDataRemovedAt: timeAgo(2 * DAY),
    responses: { answers: [] },
    documents: [],
  },
};

/**
 * Given to the applications for 'vacancy-1' only. It is not copied, so they share this one array,
 * across calls too.
 */
const ANSWERS = [
  { id: 'answer-1', question: 'Have you worked with deliveries before?', answer: 'Yes' },
  { id: 'answer-2', question: 'Which shift suits you?', answer: 'Early' },
];

/**
 * Returns a new list on each call. The position of a seed, from 0, sets its age: the first was
 * sent in 200 minutes short of one day ago, the second 200 short of two days.
 */
export const createJobApplications = (): JobApplication[] =>
  Object.entries(structuredClone(SEEDS)).map(([id, { name, vacancyId, ...seed }], place) => {
    const [title, department] = VACANCIES[vacancyId];
    // The seed is spread last, so its fields win over the defaults, whole and not merged. The
    // reference swaps the first zero of the id's last three digits for a 2: '6006' gives '006',
    // then '206', then VR-1206, which the possibleDuplicate of '6004' names. At most one
    // assignment is made, however many interviews there are, and none without an interview.
    return {
      applicationId: `application-${id}`,
      version: 1,
      reference: `VR-1${id.slice(-3).replace('0', '2')}`,
      vacancyId,
      vacancy: { title },
      department,
      submittedAt: timeAgo((place + 1) * DAY - 200),
      candidate: {
        fullName: name,
        email: `${name.toLowerCase().replace(' ', '.')}@example.com`,
        phone: `+2567720002${String(place).padStart(2, '0')}`,
        location: 'Jinja',
      },
      privacy: { noticeVersion: 3, acknowledgedAt: timeAgo((place + 1) * DAY - 200) },
      responses: {
        experience: 'Four years in the warehouse of a supermarket, two of them leading a shift.',
        education: 'Diploma in logistics, Makerere University Business School.',
        skills: 'Stock systems, English, Luganda, Lusoga.',
        coverLetter: 'I like work where every hour counts, and I live ten minutes away.',
        answers: vacancyId === 'vacancy-1' ? ANSWERS : [],
      },
      appliedTo: {
        versionNo: 2,
        publishedAt: timeAgo(40 * DAY),
        content: {
          title,
          description: 'You keep the work of your team on time, every day.',
          responsibilities: ['Plan the day', 'Solve what goes wrong'],
          requiredQualifications: ['Two years of similar work'],
        },
      },
      documents: [
        { documentId: `cv-${id}`, kind: 'CV', name: 'cv.pdf', sizeBytes: 184_300 },
        { documentId: `letter-${id}`, kind: 'SUPPORTING', name: 'diploma.pdf', sizeBytes: 300 },
      ],
      assignments: (seed.interviews ?? []).slice(0, 1).map(() => ({
        ...MOSES,
        assignmentId: `assignment-${id}`,
        role: 'INTERVIEWER',
        assignedAt: timeAgo(place * DAY),
      })),
      notes: [],
      interviews: [],
      offers: [],
      recommendations: [],
      ...seed,
    };
  });
