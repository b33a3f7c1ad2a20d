import { formatDateTime } from '@vemora/ui';
import type { CityReadiness, ReadinessItem } from '../../../api/geography/geography';
import { codeMarks } from '../../../desk-kit/words';

const READINESS_STATE_LABELS = {
  READY: { label: 'Ready', tone: 'healthy' },
  MISSING: { label: 'Missing', tone: 'alert' },
  NEEDS_REVIEW: { label: 'Needs review', tone: 'neutral' },
} as const;
export const readinessMark = codeMarks(READINESS_STATE_LABELS);

export const readinessSummary = ({ ready, blockers }: CityReadiness): string =>
  ready
    ? 'Every launch-critical item is ready. The city can be marked ready and activated.'
    : `${blockers.length} launch-critical item(s) are not ready. Marking this city ready or activating it is blocked until they are.`;

export const itemTitle = ({ label, scope, critical }: ReadinessItem): string =>
  label + (scope === 'SHARED' ? ' (shared, platform-wide)' : '') + (critical ? '' : ' (optional)');

/** What is known of an item, a line each. */
export const itemLines = ({ explanation, lastChange, review }: ReadinessItem) => [
  explanation,
  lastChange &&
    `Last changed ${formatDateTime(lastChange.at)}${lastChange.by ? ` by ${lastChange.by}` : ''}`,
  review && `Reviewed for this city ${formatDateTime(review.at)} by ${review.by}`,
];
