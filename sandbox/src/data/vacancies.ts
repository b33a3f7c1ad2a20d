/*
 * Builds the sample job vacancies from short seeds. Each seed gives a title, a status and whatever
 * sets it apart; createVacancies adds the id, a slug made from the title and defaults for the
 * rest, then lays the seed over them. The status also decides whether the slug is locked.
 */
import type { RecruitmentVacancy } from '../../../operations-app/api/recruitment/recruitmentRecords';
import { DAY, timeAgo } from '../ago';

/** A vacancy without what the service makes of it for its reader. */
export type VacancyRecord = Omit<RecruitmentVacancy, 'actions' | 'preview' | 'share'>;

/**
 * Title and status are required because the slug, its lock and the summary are made from them;
 * everything else has a default.
 */
type Seed = Partial<VacancyRecord> & Pick<VacancyRecord, 'title' | 'status'>;

/**
 * The keys become the vacancy ids, and their order sets the age of the last update, so moving an
 * entry changes its date. closesAt of vacancy-1 passes a negative age to get a time ahead, and it
 * is worked out when the module loads, not at each call.
 */
const SEEDS: Readonly<Record<string, Seed>> = {
  'vacancy-1': {
    title: 'Fulfilment Officer, Jinja',
    status: 'OPEN',
    department: 'Operations',
    location: 'Jinja',
    compensationMin: '1200000',
    compensationMax: '1600000',
    compensationPublic: true,
    closesAt: timeAgo(-5 * DAY),
    featured: true,
    applicationCount: 6,
    hiringManagerOperatorId: 'fulfilment-officer',
    hiringManagerName: 'Sarah Nansubuga',
    screeningQuestions: [
      { question: 'Have you worked with deliveries before?', type: 'YES_NO', required: true },
      {
        question: 'Which shift suits you?',
        type: 'CHOICE',
        required: true,
        options: ['Early', 'Late', 'Either'],
      },
    ],
  },
  'vacancy-2': {
    title: 'Support Officer',
    status: 'OPEN',
    department: 'Customer care',
    location: 'Kampala',
    workArrangement: 'HYBRID',
    applicationCount: 3,
  },
  'vacancy-3': {
    title: 'Data Analyst',
    status: 'PENDING_PUBLICATION',
    department: 'Finance',
    location: 'Kampala',
    employmentType: 'CONTRACT',
  },
  'vacancy-4': {
    title: 'Ward Manager, Gulu',
    status: 'DRAFT',
    department: 'Operations',
    location: 'Gulu',
    summary: '',
    description: '',
  },
  'vacancy-5': {
    title: 'Delivery Partner Officer, Mbale',
    status: 'PAUSED',
    department: 'Partners',
    location: 'Mbale',
    applicationCount: 1,
  },
  'vacancy-6': {
    title: 'Finance Officer',
    status: 'CLOSED',
    department: 'Finance',
    location: 'Kampala',
    applicationCount: 2,
    closeReason: 'The position is filled.',
  },
  'vacancy-7': {
    title: 'Warehouse Intern',
    status: 'ARCHIVED',
    department: 'Operations',
    location: 'Entebbe',
    employmentType: 'INTERNSHIP',
  },
};

/**
 * Only these two statuses leave the slug open to change. With any other, PAUSED, CLOSED and
 * ARCHIVED included, it is locked.
 */
const NOT_PUBLISHED_YET = ['DRAFT', 'PENDING_PUBLICATION'];

/**
 * Each run of other characters becomes one hyphen, so "Fulfilment Officer, Jinja" gives
 * "fulfilment-officer-jinja". At most one hyphen can then be left at either end, which the last
 * step removes. Accented letters count as other characters, and equal titles give equal slugs.
 */
export const slugOf = (title: string): string =>
  title
    .toLowerCase()
    .replace(/[^a-z0-9]+/g, '-')
    .replace(/^-|-$/g, '');

/**
 * The seed is spread last so that it wins over the defaults, even with an empty value: vacancy-4
 * keeps its summary of '' instead of "Ward Manager, Gulu at Vemora." Each call makes new records
 * and new default lists, but lists from a seed, such as the questions of vacancy-1, are the same
 * objects every time, so replace them rather than change them. Updates lie one day back for the
 * first vacancy and seven for the last.
 */
export const createVacancies = (): VacancyRecord[] =>
  Object.entries(SEEDS).map(([vacancyId, seed], place) => ({
    vacancyId,
    version: 1,
    slug: slugOf(seed.title),
    slugLocked: !NOT_PUBLISHED_YET.includes(seed.status),
    department: '',
    location: '',
    summary: `${seed.title} at Vemora.`,
    description:
      'You keep the work of your team on time, every day.\n\nYou speak with partners and customers, and solve what they bring.',
    employmentType: 'FULL_TIME',
    workArrangement: 'ON_SITE',
    responsibilities: ['Plan the day', 'Solve what goes wrong', 'Report to your manager'],
    requiredQualifications: ['Two years of similar work', 'Good written English'],
    preferredQualifications: ['Luganda or Lusoga'],
    experience: null,
    applicationProcess: 'A call, an interview, and a decision within three weeks.',
    compensationMin: null,
    compensationMax: null,
    compensationCurrency: 'UGX',
    compensationPeriod: 'MONTH',
    compensationPublic: false,
    opensAt: null,
    closesAt: null,
    featured: false,
    hiringManagerOperatorId: null,
    hiringManagerName: null,
    screeningQuestions: [],
    applicationCount: 0,
    updatedAt: timeAgo((place + 1) * DAY),
    updatedBy: 'Joseph Okello',
    closeReason: null,
    ...seed,
  }));
