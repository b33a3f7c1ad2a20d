import type { ScorecardMetric } from '../../api/performance/scorecard';
import { isMissing, orDash } from '../../desk-kit/words';

export function formatMetric({ available, value, unit }: ScorecardMetric): string {
  if (!available || isMissing(value)) return '—';
  // To a tenth of a percent.
  if (unit === 'ratio') return `${orDash(Math.round(value * 1000) / 10)}%`;
  return unit === 'hours' ? `${value} h` : String(value);
}
