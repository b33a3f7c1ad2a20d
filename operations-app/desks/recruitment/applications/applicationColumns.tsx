import { formatDateTime, type TableColumn, ThemedText } from '@vemora/ui';
import type { RecruitmentApplicationRow } from '../../../api/recruitment/recruitmentRecords';
import { StatusBadge } from '../common/StatusBadge';

// Their shares of the width are so small that the last column, which opens the record, is in sight too.
const WIDE = 1.5;
/** Holds the longest stage in two lines, as high as the date beside it. */
const STAGE = 1.3;
export const NARROW = 0.8;

export const COLUMNS: readonly TableColumn<RecruitmentApplicationRow>[] = [
  {
    key: 'candidate',
    header: 'Candidate',
    render: ({ candidateName }) => <ThemedText variant="label">{candidateName}</ThemedText>,
    primary: true,
    grow: WIDE,
  },
  {
    key: 'reference',
    grow: NARROW,
    header: 'Reference',
    render: ({ reference }) => (
      <ThemedText variant="bodySmall" selectable>
        {reference}
      </ThemedText>
    ),
  },
  {
    key: 'vacancy',
    header: 'Vacancy',
    render: ({ vacancyTitle }) => vacancyTitle,
    grow: WIDE,
  },
  {
    key: 'submitted',
    grow: NARROW,
    header: 'Received',
    render: ({ submittedAt }) => formatDateTime(submittedAt),
    sortValue: ({ submittedAt }) => submittedAt,
  },
  {
    key: 'stage',
    grow: STAGE,
    header: 'Stage',
    render: ({ status, statusLabel }) => <StatusBadge status={status} label={statusLabel} />,
  },
  {
    key: 'reviewer',
    grow: NARROW,
    header: 'Reviewer',
    render: ({ assignedReviewer }) => assignedReviewer || '—',
  },
  {
    key: 'next',
    header: 'Next step',
    render: ({ nextAction }) => nextAction || '—',
    grow: WIDE,
  },
];
