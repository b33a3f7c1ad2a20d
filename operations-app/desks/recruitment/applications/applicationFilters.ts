import type { RecruitmentApplicationFilters } from '../../../api/recruitment/recruitmentRecords';
import type { AppStackParams } from '../../../desk-kit/appStackParams';

/** The service knows which statuses each covers. */
export const STAGES = [
  { key: '', label: 'All' },
  { key: 'screening', label: 'To screen' },
  { key: 'shortlisted', label: 'Shortlisted' },
  { key: 'interview', label: 'Interview' },
  { key: 'decision', label: 'Decision' },
  { key: 'offer', label: 'Offer' },
  { key: 'closed', label: 'Closed' },
];

/** What is asked for. A day that is still being typed doesn't filter yet. */
export function askedFor(
  filters: NonNullable<AppStackParams['Recruitment']>,
  page: number,
): RecruitmentApplicationFilters {
  const { status = '', vacancyId = '', department = '', q = '', since = '', mine } = filters;
  const day = since.trim();
  return {
    status: STAGES.some(({ key }) => key === status) ? status : '',
    vacancyId,
    department,
    q: q.trim(),
    from: /^\d{4}-\d{2}-\d{2}$/.test(day) ? day : '',
    mine: mine ? true : undefined,
    page: page - 1,
  };
}
