import type { WorkforceProfile } from '../../api/workforceProfile';
import type { RouteName } from '../../desk-kit/appStackParams';
import { holdsModule } from '../../desk-kit/workspaceAccess';
import { allNavItems, NAV_GROUPS, type NavGroup, type NavItem, navItemFor } from './navGroups';

type Profile = WorkforceProfile | null | undefined;

/** Rights of the profile that decide in place of the modules, whatever else the profile says. */
const RIGHTS: Record<NonNullable<NavItem['right']>, (profile: Profile) => boolean> = {
  cityPricing: (profile) => Boolean(profile?.cityPricing),
  recruitment: (profile) => {
    const rights = profile?.recruitment;
    return Boolean(rights?.permissions?.length || rights?.assigned || rights?.canManageAccess);
  },
  treasury: (profile) => Boolean(profile?.scope && profile.treasury),
  payroll: (profile) => Boolean(profile?.scope && profile.payroll),
};

/** Whether the worker may open an item. */
export function navAllowed(item: NavItem, profile: Profile): boolean {
  if (item.right) return RIGHTS[item.right](profile);
  const screen = profile?.screens?.[item.to];
  if (item.to === 'CustomerAccounts' && screen !== true) return false;
  if (screen === false) return false;
  if (!item.module) return true;
  return holdsModule(profile, ...(item.anyOf ?? [item.module]));
}

/** Whether a workspace's home lists the item: a desk's view only where the desk itself is closed. */
export function inSidebar(item: NavItem, profile: Profile): boolean {
  if (!navAllowed(item, profile) || item.floating || item.to === 'ChatHistory') return false;
  const desk = item.parent && navItemFor(item.parent);
  return !desk || !navAllowed(desk, profile);
}

export const visibleWorkspaces = (profile: Profile): NavGroup[] =>
  NAV_GROUPS.filter((group) => group.items.some((item) => inSidebar(item, profile)));

export const workspaceFor = (route: string): NavGroup | undefined =>
  NAV_GROUPS.find(
    (group) => group.route === route || group.items.some((item) => item.to === route),
  );

/** The desk that a route belongs to, with those of its views that the worker may open. */
export function deskFamily(
  route: string,
  profile: Profile,
): { root: NavItem; views: NavItem[] } | undefined {
  const item = navItemFor(route);
  const root = item && navItemFor(item.parent ?? item.to);
  if (!root) return undefined;
  const views = [root, ...allNavItems().filter((other) => other.parent === root.to)];
  return { root, views: views.filter((view) => navAllowed(view, profile)) };
}

/** The route name under which a route counts in a list of desks. */
export function sidebarKeyFor(route: RouteName, profile: Profile): RouteName {
  const item = navItemFor(route);
  if (!item) return route;
  return item.parent && !inSidebar(item, profile) ? item.parent : item.to;
}
