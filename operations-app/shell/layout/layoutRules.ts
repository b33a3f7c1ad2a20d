import type { WorkforceProfile } from '../../api/workforceProfile';
import { deskFamily, workspaceFor } from '../navigation/accessRules';
import { allNavItems, type NavItem } from '../navigation/navGroups';

/** Detail screens and the desk that they count as. */
export const DETAIL_PARENT_ROUTES: Record<string, string> = {
  OrderDetail: 'OrderDesk',
  SupportCaseDetail: 'SupportQueue',
  RiskCase: 'RiskDesk',
  ContextChat: 'AssistantHome',
};

export interface Placement {
  /** The sidebar entry to mark. */
  activeKey: string | undefined;
  title: string;
  /** The desk whose views are offered as tabs. */
  tabs?: { desk: NavItem; views: NavItem[]; current: string };
  /** Whether some workers are offered tabs here. */
  mayHaveTabs: boolean;
}

/** Where a route stands among the workspaces and desks, for this worker. */
export function placementOf(
  activeRoute: string | undefined,
  me: WorkforceProfile | undefined,
): Placement {
  const detail = activeRoute !== undefined && Object.hasOwn(DETAIL_PARENT_ROUTES, activeRoute);
  const current = (detail ? DETAIL_PARENT_ROUTES[activeRoute] : activeRoute) ?? '';
  const workspace = workspaceFor(current);
  const family = deskFamily(current, me);
  const view = family?.views.find((item) => item.to === current);
  const elsewhere = current === 'Home' ? 'Home' : 'Operations';
  return {
    activeKey: workspace?.route ?? activeRoute,
    title: view?.label ?? family?.root.label ?? workspace?.title ?? elsewhere,
    tabs:
      family && family.views.length > 1 && !detail
        ? { desk: family.root, views: family.views, current }
        : undefined,
    mayHaveTabs:
      !detail && allNavItems().some(({ parent }) => parent && parent === family?.root.to),
  };
}
