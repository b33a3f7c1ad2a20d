import type { SupportDeskPage } from '../../../api/support/support';
import type { Figure } from '../../../desk-kit/layout/Figures';
import { formatAge, isMissing } from '../../../desk-kit/words';

const ageOrDash = (milliseconds: number | null | undefined): string =>
  isMissing(milliseconds) ? '-' : formatAge(milliseconds);

/** How the whole desk stands. */
export const supportFigures = (metrics: SupportDeskPage['metrics']): Figure[] => [
  { label: 'Open cases', value: metrics.open, hint: 'Not resolved' },
  { label: 'Urgent', value: metrics.urgent, hint: 'Open, priority urgent or high' },
  {
    label: 'Waiting for support',
    value: metrics.waiting_for_support,
    hint: 'Queued or reopened',
  },
  {
    label: 'Median first response',
    value: ageOrDash(metrics.median_first_response_ms),
    hint: `Opened → first reply, last 7 days (${metrics.first_response_sample} cases)`,
  },
  {
    label: 'Oldest open case',
    value: ageOrDash(metrics.oldest_open_ms),
    hint: 'Age of the oldest open case',
  },
  {
    label: 'Escalated today',
    value: metrics.escalated_today,
    hint: 'Escalations since midnight',
  },
];
