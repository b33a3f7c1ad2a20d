import type { OperationsModule } from '../../api/vocabulary';
import type { WorkforceProfile, WorkScope } from '../../api/workforceProfile';
import { matchesResolutionSearch } from '../../desk-kit/read/searchMatches';

type Levels = readonly WorkScope['level'][];

const ANY: Levels = ['PLATFORM', 'COUNTRY', 'CITY'];
const WIDE: Levels = ['PLATFORM', 'COUNTRY'];
const PLATFORM: Levels = ['PLATFORM'];

/** How far a worker's area must reach, and the modules of which one is needed. */
const RULES = {
  orders: [ANY, 'MERCHANT_PARTNERS', 'ORDERS', 'FINANCE', 'DISPUTES', 'DISPATCH'],
  claims: [ANY, 'MERCHANT_PARTNERS', 'DISPUTES', 'FINANCE'],
  decideClaims: [ANY, 'MERCHANT_PARTNERS', 'DISPUTES'],
  sellers: [ANY, 'MERCHANT_PARTNERS', 'FINANCE'],
  decideSellers: [ANY, 'MERCHANT_PARTNERS'],
  readiness: [ANY, 'MERCHANT_PARTNERS', 'RISK'],
  catalogue: [ANY, 'MERCHANT_PARTNERS', 'RISK'],
  relationships: [ANY, 'MERCHANT_PARTNERS', 'FINANCE'],
  decideRelationships: [ANY, 'MERCHANT_PARTNERS', 'RISK'],
  commission: [WIDE, 'POLICIES', 'FINANCE', 'MERCHANT_PARTNERS'],
  settings: [WIDE, 'MERCHANT_PARTNERS', 'POLICIES', 'FINANCE'],
  saveSettings: [PLATFORM, 'POLICIES'],
  report: [ANY, 'MERCHANT_PARTNERS', 'FINANCE'],
  overdue: [ANY, 'MERCHANT_PARTNERS', 'DISPATCH', 'ORDERS'],
  vehicles: [ANY, 'DELIVERY_PARTNERS', 'DISPATCH'],
  decideVehicles: [ANY, 'DELIVERY_PARTNERS'],
  dispatch: [WIDE, 'DISPATCH'],
  saveDispatch: [PLATFORM, 'DISPATCH'],
  health: [WIDE, 'DISPATCH', 'POLICIES', 'DELIVERY_PARTNERS', 'PUDO_PARTNERS', 'MERCHANT_PARTNERS'],
} satisfies Record<string, readonly [Levels, ...OperationsModule[]]>;

/** What a worker may see and do on the wholesale desk. */
export type WholesaleAccess = Record<keyof typeof RULES, boolean>;

/** Administrators count as holding every module, as far as their area reaches. */
export function wholesaleAccess(
  profile: Pick<WorkforceProfile, 'status' | 'admin' | 'scope' | 'modules'> | null | undefined,
): WholesaleAccess {
  const scope = profile?.status === 'ACTIVE' && !profile.scope?.wardOnly ? profile.scope : null;
  const holds = ([levels, ...modules]: readonly [Levels, ...OperationsModule[]]) =>
    !!scope &&
    levels.includes(scope.level) &&
    (profile?.admin === true || modules.some((module) => profile?.modules?.includes(module)));
  return Object.fromEntries(
    Object.entries(RULES).map(([right, rule]) => [right, holds(rule)]),
  ) as WholesaleAccess;
}

/** Whether one of the fields contains what is searched for; only texts are looked at. */
export const matchesWholesale = (search: string, ...fields: unknown[]): boolean =>
  matchesResolutionSearch(
    search,
    ...fields.filter((field): field is string => typeof field === 'string'),
  );

/** A relationship that one of the two businesses has suspended is theirs to restore. */
export const canReviewRelationship = (status: string, suspendedByOperations: boolean): boolean =>
  status === (suspendedByOperations ? 'SUSPENDED' : 'ACTIVE');

/** Blank means no limit. */
export const validWholesaleHours = (text: string): boolean =>
  text === '' || (/^\d+$/.test(text) && Number(text) >= 1 && Number(text) <= 1440);
