import { formatDateTime } from '@vemora/ui';
import type { SecondPickupRule, SecondPickupRuleChange } from '../../../api/dispatch/dispatch';
import { joined } from '../../../desk-kit/words';

/** What stands in the fields. */
export interface TypedPickupRule {
  radius: string;
  corridor: string;
  reason: string;
}

export const LONGEST_REASON = 300;
export const SHORTEST_REASON = 5;

const metres = (text: string): number => (/^\d+$/.test(text) ? Number(text) : 0);
const isAllowed = (distance: number, most: number) => distance >= 1 && distance <= most;

/** What is wrong with a typed distance; nothing while it is still blank. */
export const distanceProblem = (text: string, most: number): string | undefined =>
  text && !isAllowed(metres(text), most) ? `Enter a whole number from 1 to ${most}.` : undefined;

/** The change to send; nothing while something is missing, wrong or as it was. */
export function pickupRuleChange(
  typed: TypedPickupRule,
  { rule, maxMeters }: SecondPickupRule,
): SecondPickupRuleChange | undefined {
  const change = {
    firstPickupRadiusM: metres(typed.radius),
    routeCorridorM: metres(typed.corridor),
    reason: typed.reason.trim(),
  };
  const { firstPickupRadiusM: radius, routeCorridorM: corridor, reason } = change;
  const allowed = isAllowed(radius, maxMeters) && isAllowed(corridor, maxMeters);
  const isNew = radius !== rule.firstPickupRadiusM || corridor !== rule.routeCorridorM;
  const explained = reason.length >= SHORTEST_REASON && reason.length <= LONGEST_REASON;
  return isNew && allowed && explained ? change : undefined;
}

/** One line for each change, or the one that says that there was none. */
export function pickupRuleHistory({ history, defaults }: SecondPickupRule): string[] {
  if (!history.length) {
    return [
      `Never changed: ${defaults.firstPickupRadiusM} m from the first pickup, ${defaults.routeCorridorM} m from the route.`,
    ];
  }
  return history.map(({ effectiveFrom, firstPickupRadiusM, routeCorridorM, reason }) =>
    joined(formatDateTime(effectiveFrom), `${firstPickupRadiusM} m / ${routeCorridorM} m`, reason),
  );
}
