import type { WorkforceProfile } from '../../api/workforceProfile';
import { navAllowed } from '../navigation/accessRules';
import { type NavItem, navItemFor } from '../navigation/navGroups';

type Profile = WorkforceProfile | null | undefined;

/** The route's item when the worker may be sent there from a home. */
export function homeEntry(route: string, profile: Profile): NavItem | undefined {
  if (profile?.status !== 'ACTIVE' || profile.screens?.[route] === false) return undefined;
  const item = navItemFor(route);
  if (!item || item.floating || item.to === 'ChatHistory') return undefined;
  return navAllowed(item, profile) ? item : undefined;
}

/** Assigned work is offered only to a worker with a work area who may open My work. */
export const hasOwnWork = (profile: Profile): profile is WorkforceProfile =>
  Boolean(profile?.scope && homeEntry('MyWork', profile));

/** The words for the worker's work area. */
export function homeArea(profile: Profile): string {
  const scope = profile?.scope;
  if (!scope) return 'Work area not set';
  if (scope.level === 'PLATFORM') return 'All countries';
  if (scope.level === 'COUNTRY') return scope.countryName || 'Assigned country';
  if (scope.wardOnly) {
    return scope.wards?.map((ward) => ward.name).join(', ') || 'Assigned wards';
  }
  return scope.cityName || 'Assigned city';
}
