import type { StillSo } from '../../../api/request';
import type { WardRoute, WardRoutesData } from '../../../api/wardRoutes/wardRoutes';
import type { RecordOf } from '../../../desk-kit/typing/recordOf';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { wardRoutes } from '../shared/wardRoutesRead';
import { useRouteWrite } from '../useRouteWrite';

/** One of the changes that can be made on a route's card. */
export interface RouteAction {
  send: (still: StillSo) => Promise<unknown>;
  done: string;
  /** The route, or a vehicle on it. */
  of: RecordOf;
  /** What it rests on; nothing where it only adds. */
  see?: (data: WardRoutesData) => unknown;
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
export const useRouteActions = () =>
  useRouteWrite<unknown, RouteAction, StillSo>({
    restsOn: asSeen(wardRoutes, (data, { see }: RouteAction) => see?.(data)),
    send: ({ send }, { still }) => send(still),
    done: (_, { done }) => done,
    of: ({ of }) => of,
  });
