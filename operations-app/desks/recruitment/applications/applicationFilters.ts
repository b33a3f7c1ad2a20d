import type { RecruitmentApplicationFilters } from '../../../api/recruitment/recruitmentRecords';

export interface ListFilters {
  stage: string;
  vacancyId: string;
  department: string;
  /** As typed, like the next. */
  search: string;
  since: string;
  mine: boolean;
  /** Counted from 0. */
  page: number;
}

export const startFilters = (stage: string): ListFilters => ({
  stage,
  vacancyId: '',
  department: '',
  search: '',
  since: '',
  mine: false,
  page: 0,
});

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
export function askedFor({
  stage,
  search,
  since,
  mine,
  ...same
}: ListFilters): RecruitmentApplicationFilters {
  const day = since.trim();
  return {
    status: stage,
    vacancyId: same.vacancyId,
    department: same.department,
    q: search.trim(),
    from: /^\d{4}-\d{2}-\d{2}$/.test(day) ? day : '',
    mine: mine || undefined,
    page: same.page,
  };
}
