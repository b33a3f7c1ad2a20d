import type { StillSo } from '../../../api/request';
import type { WardRoute, WardRoutesData } from '../../../api/wardRoutes/wardRoutes';
import type { RecordOf } from '../../../desk-kit/typing/recordOf';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { wardRoutes } from '../shared/wardRoutesRead';
import { useRouteWrite } from '../useRouteWrite';

/** One of the changes that can be made on a route's card. */
export interface RouteAction {
  send: (still: StillSo, reason: string) => Promise<unknown>;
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

/** The reason as the cards need it: asked for at the press, so that no letter of it draws them all again. */
export interface ReasonAtPress {
  enough: boolean;
  text: () => string;
}

/** One change at a time on a route's card. */
export function useRouteActions({ text }: ReasonAtPress) {
  const { run, ...work } = useRouteWrite<unknown, RouteAction & { reason: string }, StillSo>({
    restsOn: asSeen(wardRoutes, (data, { see }: RouteAction) => see?.(data)),
    send: ({ send, reason }, { still }) => send(still, reason),
    done: (_, { done }) => done,
    of: ({ of }) => of,
  });
  return { ...work, run: (action: RouteAction) => run({ ...action, reason: text() }) };
}
