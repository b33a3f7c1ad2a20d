import type { WardRoute, WardRoutesData } from '../../../api/wardRoutes/wardRoutes';
import { type Rests, type RouteTabProps, useRouteWrite } from '../useRouteWrite';

/** One of the changes that can be made on a route's card. */
export interface RouteAction {
  send: () => Promise<unknown>;
  done: string;
  restsOn?: Rests;
}

/** What a changed route replaces: its name and wards, and the change that somebody else has asked for. */
export const textsOf = ({ name, wards, requestedEdit }: WardRoute) => ({
  name,
  wardIds: wards.map(({ wardId }) => wardId),
  requestedEdit: requestedEdit && [
    requestedEdit.name,
    ...requestedEdit.wards.map((ward) => ward.name),
  ],
});

/** All that is decided on with a route. */
export const requestOf = (route: WardRoute) => ({
  ...textsOf(route),
  status: route.status,
  requestedStatus: route.requestedStatus,
});

/** The same of a route in another reading. */
export const inRoute =
  (routeId: string, see: (route: WardRoute) => unknown) => (data: WardRoutesData) => {
    const route = data.routes.find((one) => one.routeId === routeId);
    return route && see(route);
  };

/** One change at a time on a route's card. */
export const useRouteActions = (result: RouteTabProps['result']) =>
  useRouteWrite({
    send: ({ send }: RouteAction) => send(),
    done: (_, { done }) => done,
    restsOn: ({ restsOn }) => restsOn,
    result,
  });
