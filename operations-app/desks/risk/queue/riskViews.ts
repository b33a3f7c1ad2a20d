import type { SelectOption } from '@vemora/ui';
import type { RiskDeskPage } from '../../../api/risk/risk';
import type { AppStackParams } from '../../../desk-kit/appStackParams';
import type { Figure } from '../../../desk-kit/layout/Figures';
import { knownChoice } from '../../../desk-kit/read/knownChoice';
import { formatAge, isMissing } from '../../../desk-kit/words';

export const RISK_DESK_TABS: readonly SelectOption[] = [
  { value: 'OPEN', label: 'Needs review' },
  { value: 'HIGH', label: 'Urgent checks' },
  { value: 'INVESTIGATING', label: 'Investigating' },
  { value: 'RESOLVED', label: 'Resolved' },
];

const SUBJECTS: readonly SelectOption[] = [
  { value: '', label: 'Any subject' },
  { value: 'CUSTOMER', label: 'Customer' },
  { value: 'MERCHANT', label: 'Merchant' },
  { value: 'RIDER', label: 'Rider' },
];

const SEVERITIES: readonly SelectOption[] = [
  { value: '', label: 'Any severity' },
  ...['HIGH', 'MEDIUM', 'LOW'].map((value) => ({ value, label: value })),
];

const SORTS: readonly SelectOption[] = [
  { value: '', label: 'Sort: Severity' },
  { value: 'oldest', label: 'Sort: Oldest' },
  { value: 'newest', label: 'Sort: Newest' },
];

/** Behind "More filters". */
export const MORE_CHOICES = [
  { of: 'subject', label: 'Subject', options: SUBJECTS },
  { of: 'severity', label: 'Severity', options: SEVERITIES },
  { of: 'sort', label: 'Sort', options: SORTS },
] as const;

/** Which cases an address asks for; what isn't known here counts as not given. */
export const riskFilters = (asked: NonNullable<AppStackParams['RiskDesk']>) => ({
  tab: knownChoice(RISK_DESK_TABS, asked.tab) ?? 'OPEN',
  q: asked.q,
  subject: knownChoice(SUBJECTS, asked.subject),
  severity: knownChoice(SEVERITIES, asked.severity),
  sort: knownChoice(SORTS, asked.sort),
});

/** How the whole desk stands. */
export const riskFigures = (metrics: RiskDeskPage['metrics']): Figure[] => [
  { label: 'Open', value: metrics.OPEN },
  { label: 'High severity (open)', value: metrics.HIGH },
  { label: 'Investigating', value: metrics.INVESTIGATING },
  {
    label: 'Oldest unresolved',
    value: isMissing(metrics.oldest_open_ms) ? '-' : formatAge(metrics.oldest_open_ms),
  },
  { label: 'New today', value: metrics.created_today },
  { label: 'Resolved today', value: metrics.resolved_today },
];
