import type {
  RecruitmentScreeningQuestion,
  RecruitmentVacancy,
  RecruitmentVacancyWrite,
} from '../../../api/recruitment/recruitmentRecords';
import { fromKampala, toKampala } from '../common/ugandaTime';

/** A screening question while it is edited: its choices are one text, with a choice a line. */
export type QuestionForm = Omit<RecruitmentScreeningQuestion, 'options'> & { choices: string };

/** A vacancy while it is edited. Lists are texts with an entry a line, times are in Uganda time. */
export type VacancyForm = Record<VacancyText, string> & {
  compensationPublic: boolean;
  featured: boolean;
  hiringManagerOperatorId: string | null;
  hiringManagerName: string | null;
  screeningQuestions: QuestionForm[];
};

export type VacancyText =
  | 'title'
  | 'slug'
  | 'department'
  | 'location'
  | 'employmentType'
  | 'workArrangement'
  | 'summary'
  | 'description'
  | 'responsibilities'
  | 'requiredQualifications'
  | 'preferredQualifications'
  | 'experience'
  | 'applicationProcess'
  | 'compensationMin'
  | 'compensationMax'
  | 'compensationCurrency'
  | 'compensationPeriod'
  | 'opensAt'
  | 'closesAt';

/** How much a field takes. */
export const LIMITS: Partial<Record<VacancyText, number>> = {
  title: 120,
  department: 80,
  location: 120,
  summary: 400,
  description: 8000,
  experience: 2000,
  applicationProcess: 2000,
  compensationCurrency: 3,
};

export const MOST_QUESTIONS = 15;

export const NEW_QUESTION: QuestionForm = {
  question: '',
  type: 'TEXT',
  required: false,
  choices: '',
};

export const EMPTY_FORM: VacancyForm = {
  title: '',
  slug: '',
  department: '',
  location: '',
  employmentType: '',
  workArrangement: '',
  summary: '',
  description: '',
  responsibilities: '',
  requiredQualifications: '',
  preferredQualifications: '',
  experience: '',
  applicationProcess: '',
  compensationMin: '',
  compensationMax: '',
  compensationCurrency: 'UGX',
  compensationPeriod: 'MONTH',
  compensationPublic: false,
  opensAt: '',
  closesAt: '',
  featured: false,
  hiringManagerOperatorId: null,
  hiringManagerName: null,
  screeningQuestions: [],
};

export const toForm = (vacancy: RecruitmentVacancy): VacancyForm => ({
  title: vacancy.title,
  slug: vacancy.slug,
  department: vacancy.department,
  location: vacancy.location,
  employmentType: vacancy.employmentType,
  workArrangement: vacancy.workArrangement ?? '',
  summary: vacancy.summary,
  description: vacancy.description,
  responsibilities: vacancy.responsibilities.join('\n'),
  requiredQualifications: vacancy.requiredQualifications.join('\n'),
  preferredQualifications: vacancy.preferredQualifications.join('\n'),
  experience: vacancy.experience ?? '',
  applicationProcess: vacancy.applicationProcess ?? '',
  compensationMin: vacancy.compensationMin ?? '',
  compensationMax: vacancy.compensationMax ?? '',
  compensationCurrency: vacancy.compensationCurrency ?? 'UGX',
  compensationPeriod: vacancy.compensationPeriod ?? 'MONTH',
  compensationPublic: vacancy.compensationPublic,
  opensAt: toKampala(vacancy.opensAt),
  closesAt: toKampala(vacancy.closesAt),
  featured: vacancy.featured,
  hiringManagerOperatorId: vacancy.hiringManagerOperatorId ?? null,
  hiringManagerName: vacancy.hiringManagerName ?? null,
  screeningQuestions: vacancy.screeningQuestions.map(({ options = [], ...question }) => ({
    ...question,
    choices: options.join('\n'),
  })),
});

/** What keeps a form from being sent, by field. */
export function problemsOf({ title, opensAt, closesAt }: VacancyForm): Record<string, string> {
  const date = 'Enter the date as YYYY-MM-DD HH:MM.';
  return {
    ...(!title.trim() && { title: 'Write the job title.' }),
    ...(fromKampala(opensAt) === undefined && { opensAt: date }),
    ...(fromKampala(closesAt) === undefined && { closesAt: date }),
  };
}

const questionOf = ({ choices, ...question }: QuestionForm): RecruitmentScreeningQuestion => {
  if (question.type !== 'CHOICE') return question;
  const options = choices.split('\n').map((choice) => choice.trim());
  return { ...question, options: options.filter(Boolean) };
};

/**
 * What is saved of a form without problems.
 * @param expectedVersion Of the vacancy that it replaces; nothing for a new one.
 */
export const writeOf = (form: VacancyForm, expectedVersion?: number): RecruitmentVacancyWrite => ({
  ...form,
  workArrangement: form.workArrangement || null,
  compensationMin: form.compensationMin.trim() || null,
  compensationMax: form.compensationMax.trim() || null,
  opensAt: fromKampala(form.opensAt),
  closesAt: fromKampala(form.closesAt),
  screeningQuestions: form.screeningQuestions.map(questionOf),
  expectedVersion,
});
