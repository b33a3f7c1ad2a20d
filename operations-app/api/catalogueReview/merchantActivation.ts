import { get, path } from '../request';

/** Merchants who were approved in the same month. */
export interface ActivationCohort {
  /** The month. */
  cohort: string;
  approved: number;
  /** The observation window is over for all of them. */
  mature: boolean;
  stages: {
    milestone: string;
    conversion_pct?: number | null;
    median_days_from_approval?: number | null;
  }[];
}

export interface MerchantActivation {
  cohorts: ActivationCohort[];
  approval_time_unknown: number;
}

/** @param window How many days after its approval a merchant is watched. */
export const getMerchantActivation = (window: string) =>
  get<MerchantActivation>(path`/operations/merchant-activation?by=month&window=${window}`);
