import type { WardRoute, WardRoutesData } from '../../../api/pudoRoutes';
import { type Rests, type RouteTabProps, useRouteWrite } from '../useRouteWrite';

/** One of the changes that can be made on a route's card. */
export interface RouteAction {
  send: () => Promise<unknown>;
  done: string;
  restsOn?: Rests;
}

/** What somebody who changes a route, or decides about it, has to know of it. */
export const routeAsSeen = ({
  name,
  wards,
  status,
  requestedStatus,
  requestedEdit,
}: WardRoute) => ({
  name,
  wardIds: wards.map(({ wardId }) => wardId),
  status,
  requestedStatus,
  requestedEdit: requestedEdit && [
    requestedEdit.name,
    ...requestedEdit.wards.map((ward) => ward.name),
  ],
});

export const routeIn = (routeId: string) => (data: WardRoutesData) => {
  const route = data.routes.find((one) => one.routeId === routeId);
  return route && routeAsSeen(route);
};

/** One change at a time on a route's card. */
export const useRouteActions = (result: RouteTabProps['result']) =>
  useRouteWrite({
    send: ({ send }: RouteAction) => send(),
    done: (_, { done }) => done,
    restsOn: ({ restsOn }) => restsOn,
    result,
  });
