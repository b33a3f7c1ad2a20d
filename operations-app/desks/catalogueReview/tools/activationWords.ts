import type { ActivationCohort } from '../../../api/catalogueReview/merchantActivation';
import { codeLabels, isMissing, joined } from '../../../desk-kit/words';

const milestoneLabel = codeLabels(
  {
    ONBOARDING_COMPLETED: 'Setup done',
    FIRST_SELLABLE_LISTING: 'First sellable listing',
    FIRST_ORDER: 'First order',
    FIRST_SALE: 'First sale',
  },
  (code) => code,
);

function stageWords({
  milestone,
  conversion_pct,
  median_days_from_approval: days,
}: ActivationCohort['stages'][number]): string {
  const median = isMissing(days) ? '' : ` (median ${days} d)`;
  return `${milestoneLabel(milestone)} ${conversion_pct ?? '-'}%${median}`;
}

/** How far the merchants of a month got. */
export function cohortWords({ cohort, approved, mature, stages }: ActivationCohort): string {
  const start = `${cohort}: ${approved} approved`;
  return mature
    ? joined(start, ...stages.map(stageWords))
    : `${start} (window not over yet, no rates)`;
}
