import type {
  InstalmentAction,
  InstalmentAgreement,
  InstalmentPurchase,
} from '../../api/instalments/instalments';

const DAY_MS = 86_400_000;
/** No plan runs longer than this from its activation. */
const LONGEST_PLAN_MS = 365 * DAY_MS;

/** What a worker can do about a purchase's payment plan. */
export function planActions({
  state,
  stockProblem,
}: Pick<InstalmentPurchase, 'state' | 'stockProblem'>): InstalmentAction[] {
  if (state === 'ACTIVE' || state === 'GRACE_PERIOD') {
    return stockProblem ? ['suspend'] : ['suspend', 'extend'];
  }
  return state === 'SUSPENDED' && !stockProblem ? ['resume'] : [];
}

/** The deadline with the extra days, in milliseconds; undefined where the plan can't be so long. */
export function extendedDeadline(
  { deadline, activatedAt }: Pick<InstalmentAgreement, 'deadline' | 'activatedAt'>,
  extraDays: string,
): number | undefined {
  const days = /^\d{1,3}$/.test(extraDays) ? Number(extraDays) : 0;
  if (days < 1 || days > 365 || !deadline || !activatedAt) return undefined;
  const extended = Date.parse(deadline) + days * DAY_MS;
  return extended <= Date.parse(activatedAt) + LONGEST_PLAN_MS ? extended : undefined;
}
