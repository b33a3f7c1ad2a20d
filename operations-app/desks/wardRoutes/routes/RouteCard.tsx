import { useQueryClient } from '@tanstack/react-query';
import { Badge, Button, Card, Divider, Row, Select, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  decideWardRoute,
  registerRouteVehicle,
  setWardRouteStatus,
  type WardRoute,
} from '../../../api/wardRoutes/wardRoutes';
import { Note } from '../../../desk-kit/layout/Note';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { joined } from '../../../desk-kit/words';
import { requestLines, routeStatusLabel, routeTone, vehicleName } from '../routeWords';
import { vehiclesFor } from '../shared/routeRules';
import { wardRoutes } from '../shared/wardRoutesRead';
import type { RouteTabProps } from '../useRouteWrite';
import { EditRoute } from './EditRoute';
import { RegisteredVehicle } from './RegisteredVehicle';
import { inRoute, type ReasonAtPress, requestOf, useRouteActions } from './useRouteActions';

interface Props extends Pick<RouteTabProps, 'data'> {
  route: WardRoute;
  reason: ReasonAtPress;
}

/** What an active or a paused route can be turned to. */
const TURNS = {
  ACTIVE: { label: 'Pause route', status: 'PAUSED' },
  PAUSED: { label: 'Resume route', status: 'ACTIVE' },
} as const;

const DECISIONS = [
  { label: 'Approve', approve: true, variant: 'primary' },
  { label: 'Reject', approve: false, variant: 'secondary' },
] as const;

/** A route with its vehicles, and all that can be done about it. */
export function RouteCard({ route, data, reason }: Props) {
  const { routeId, name, status, vehicles, requestedStatus, requestedEdit } = route;
  const { canManage, canApprove } = data;
  const queries = useQueryClient();
  const work = useRouteActions(reason);
  const [editing, setEditing] = useState(false);
  const [chosen, setChosen] = useState('');
  const held = work.busy || !reason.enough;
  const of = { id: routeId, name };

  const city = data.cities.find(({ cityId }) => cityId === route.cityId)?.name ?? '';
  const wards = route.wards.map((ward) => ward.name).join(', ');
  const toRegister = vehiclesFor(data, route);
  // A colleague may have registered it meanwhile.
  const vehicle = toRegister.find(({ vehicleId }) => vehicleId === chosen);
  const turn = status === 'ACTIVE' || status === 'PAUSED' ? TURNS[status] : undefined;
  const mayChange = canManage && status !== 'REJECTED';
  const waits = status === 'PENDING' || Boolean(requestedStatus || requestedEdit);

  const edit = () => {
    // "Saved." isn't about this change.
    work.clear();
    setEditing(true);
    // The screen may have stood open for long.
    queries.invalidateQueries(wardRoutes);
  };
  const register = async (vehicleId: string) => {
    const registered = await work.run({
      send: (_, reason) => registerRouteVehicle(routeId, { vehicleId, reason }),
      done: canApprove ? 'Vehicle registered.' : 'Vehicle sent for approval.',
      of,
    });
    if (registered) setChosen((now) => (now === vehicleId ? '' : now));
  };

  return (
    <Card testID={`ward-route-${routeId}`}>
      <Stack gap={3}>
        <RecordLine
          title={name}
          mark={<Badge tone={routeTone(status)}>{routeStatusLabel(status)}</Badge>}
          lines={[`${city} · Wards in order: ${wards}`]}
        >
          {requestLines(route).map((line) => (
            <ThemedText key={line} variant="bodySmall">
              {line}
            </ThemedText>
          ))}
        </RecordLine>
        {editing && (
          <>
            <EditRoute
              route={route}
              data={data}
              reason={reason}
              held={work.busy}
              onClose={() => setEditing(false)}
            />
            <Divider />
          </>
        )}
        <RecordList
          plain
          of={vehicles}
          rowKey="registrationId"
          empty="No vehicle is registered. Customers are not offered delivery to a PUDO on this route."
        >
          {(one) => <RegisteredVehicle of={one} data={data} work={work} held={held} />}
        </RecordList>
        {mayChange && (
          <Row wrap gap={2}>
            <View style={styles.choice}>
              <Select
                label="Register a vehicle"
                hideLabel
                placeholder="Register a vehicle"
                options={toRegister.map((one) => ({
                  value: one.vehicleId,
                  label: joined(vehicleName(one), one.driverName),
                }))}
                emptyText="No vehicle is left to register."
                value={chosen}
                onValueChange={setChosen}
              />
            </View>
            <Button
              variant="secondary"
              disabled={held || !vehicle}
              onPress={() => vehicle && register(vehicle.vehicleId)}
            >
              Register
            </Button>
            {!editing && (
              <Button variant="secondary" testID={`ward-route-edit-${routeId}`} onPress={edit}>
                Edit route
              </Button>
            )}
            {turn && (
              <Button
                variant="secondary"
                disabled={held}
                onPress={() =>
                  work.run({
                    send: (still, reason) =>
                      setWardRouteStatus(routeId, { status: turn.status, reason }, still),
                    see: inRoute(routeId, requestOf),
                    done: canApprove ? 'Saved.' : 'Sent for approval.',
                    of,
                  })
                }
              >
                {turn.label}
              </Button>
            )}
            {!editing && !reason.enough && <Note>Write the reason at the top first.</Note>}
          </Row>
        )}
        {canApprove && waits && (
          <Row wrap gap={2}>
            {DECISIONS.map(({ label, approve, variant }) => (
              <Button
                key={label}
                variant={variant}
                disabled={held}
                onPress={() =>
                  work.run({
                    send: (still, reason) => decideWardRoute(routeId, { approve, reason }, still),
                    done: 'Decision recorded.',
                    see: inRoute(routeId, requestOf),
                    of,
                  })
                }
              >
                {label}
              </Button>
            ))}
          </Row>
        )}
        <Outcome of={work} about={routeId} />
      </Stack>
    </Card>
  );
}

const styles = StyleSheet.create({
  choice: { flexGrow: 1, flexShrink: 1, flexBasis: 260, maxWidth: 420 },
});
