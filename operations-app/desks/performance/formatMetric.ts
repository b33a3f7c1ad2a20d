import type { ScorecardMetric } from '../../api/performance/scorecard';

export function formatMetric({ available, value, unit }: ScorecardMetric): string {
  if (!available || value === null) return '—';
  // To a tenth of a percent.
  if (unit === 'ratio') return `${Math.round(value * 1000) / 10}%`;
  return unit === 'hours' ? `${value} h` : String(value);
}
