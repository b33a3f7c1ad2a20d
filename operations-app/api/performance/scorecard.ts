import { get, path } from '../request';

export interface ScorecardMetric {
  key: string;
  label: string;
  definition: string;
  available: boolean;
  value?: number | null;
  /** "ratio", "hours" or another unit, which is shown as a plain number. */
  unit: string;
  numerator?: number | null;
  denominator?: number | null;
  sample?: number | null;
  /** The sample holds only the newest records. */
  sampled?: boolean;
  note?: string | null;
}

export interface ScorecardWeek {
  from: string;
  to: string;
  metrics: ScorecardMetric[];
}

export interface Scorecard {
  /** The area counted, in words. */
  scope?: string;
  note?: string;
  /** The newest first. */
  weeks: ScorecardWeek[];
}

export const getScorecard = (weeks = 4) =>
  get<Scorecard>(path`/operations/ops-metrics/scorecard?weeks=${weeks}`);
