import { Button, ThemedText } from '@vemora/ui';
import {
  decideRouteVehicle,
  type RouteRegistration,
  removeRouteVehicle,
  type WardRoutesData,
} from '../../../api/wardRoutes/wardRoutes';
import { ActionsBeside } from '../../../desk-kit/layout/ActionsBeside';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { registeredName, registrationLine } from '../routeWords';
import type { RouteTabProps } from '../useRouteWrite';
import type { RouteAction, useRouteActions } from './useRouteActions';

interface Props extends Pick<RouteTabProps, 'data'> {
  of: RouteRegistration;
  work: ReturnType<typeof useRouteActions>;
  /** Nothing can be changed now. */
  held: boolean;
}

const statusIn = (registrationId: string) => (data: WardRoutesData) =>
  data.routes
    .flatMap(({ vehicles }) => vehicles)
    .find((one) => one.registrationId === registrationId)?.status;

/** A vehicle on a route, or one that waits to be put on it or taken off. */
export function RegisteredVehicle({ of: registration, data, work, held }: Props) {
  const { registrationId, status } = registration;
  const { canManage, canApprove } = data;
  const of = { id: registrationId, name: registeredName(registration) };
  const decide = (approve: boolean): RouteAction => ({
    send: (still, reason) => decideRouteVehicle(registrationId, { approve, reason }, still),
    done: 'Decision recorded.',
    see: statusIn(registrationId),
    of,
  });
  const actions: { label: string; action: RouteAction }[] = [];
  if (canApprove && status !== 'ACTIVE') {
    actions.push(
      { label: 'Approve', action: decide(true) },
      { label: 'Reject', action: decide(false) },
    );
  }
  if (canManage && status !== 'REMOVAL_PENDING') {
    actions.push({
      label: 'Remove',
      action: {
        send: (still, reason) => removeRouteVehicle(registrationId, { reason }, still),
        see: statusIn(registrationId),
        done: canApprove ? 'Saved.' : 'Sent for approval.',
        of,
      },
    });
  }
  return (
    <>
      <ActionsBeside
        actions={
          actions.length > 0 &&
          actions.map(({ label, action }) => (
            <Button
              key={label}
              variant="secondary"
              size="sm"
              disabled={held}
              onPress={() => work.run(action)}
            >
              {label}
            </Button>
          ))
        }
      >
        <ThemedText>{registrationLine(registration)}</ThemedText>
      </ActionsBeside>
      <Outcome of={work} about={registrationId} />
    </>
  );
}
