import type { WorkforceProfile } from '../../api/workforceProfile';
import type { RouteName } from '../../desk-kit/appStackParams';
import type { NavItem } from '../navigation/navGroups';
import { hasOwnWork, homeEntry } from './homeEntry';
import { titleRoutes, withShortcutLabel } from './roleShortcuts';

/** The desks that hold assigned work. */
export const TASK_AREA_ROUTES: readonly RouteName[] = [
  'Applications',
  'CatalogueReview',
  'RiderIdentity',
  'FulfilmentDesk',
  'Dispatch',
  'SupportQueue',
  'Disputes',
  'ItemReturns',
  'RiskDesk',
  'MessagingModeration',
  'Recruitment',
  'Refunds',
  'Finance',
  'Treasury',
  'Payroll',
  'Wholesale',
  'PersonalSales',
  'MotorsDesk',
  'PropertyDesk',
  'StationDelivery',
  'Intercity',
];

/** The desks where decisions wait. */
export const APPROVAL_AREAS: readonly { route: RouteName; label: string }[] = [
  { route: 'Applications', label: 'Review partner applications' },
  { route: 'CatalogueReview', label: 'Review products' },
  { route: 'RiderIdentity', label: 'Check identities' },
  { route: 'Recruitment', label: 'Review worker applications' },
  { route: 'Refunds', label: 'Review refunds' },
  { route: 'Disputes', label: 'Review complaints and partial refunds' },
  { route: 'Dispatch', label: 'Review delivery assignments' },
  { route: 'RiskDesk', label: 'Review safety cases' },
  { route: 'CustomerAccounts', label: 'Review customer accounts' },
  { route: 'Geography', label: 'Review location and city restrictions' },
  { route: 'Wholesale', label: 'Review wholesale decisions' },
  { route: 'Workers', label: 'Review worker access' },
  { route: 'MotorsDesk', label: 'Review vehicle businesses' },
  { route: 'PropertyDesk', label: 'Review property businesses' },
  { route: 'Treasury', label: 'Review treasury actions' },
  { route: 'Payroll', label: 'Review worker payments' },
];

type Profile = WorkforceProfile | null | undefined;

/** The desks with assigned work that are open to the worker, those of the worker's title first. */
export function taskWorkAreas(profile: Profile): NavItem[] {
  if (!hasOwnWork(profile)) return [];
  const own = titleRoutes(profile).filter((route) => TASK_AREA_ROUTES.includes(route));
  return [...new Set([...own, ...TASK_AREA_ROUTES])]
    .flatMap((route) => homeEntry(route, profile) ?? [])
    .map(withShortcutLabel);
}

export function approvalWorkAreas(profile: Profile): NavItem[] {
  if (!hasOwnWork(profile)) return [];
  return APPROVAL_AREAS.flatMap(({ route, label }) => {
    const item = homeEntry(route, profile);
    return item ? [{ ...item, label }] : [];
  });
}
