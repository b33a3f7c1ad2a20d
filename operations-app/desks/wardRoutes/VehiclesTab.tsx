import { Button, Card, InlineAlert, Row, Section, Select, ThemedText } from '@vemora/ui';
import { setVehicleWardRoutes } from '../../api/wardRoutes/wardRoutes';
import { SendForm } from '../../desk-kit/form/SendForm';
import { useForm } from '../../desk-kit/form/useForm';
import { usePlace } from '../../desk-kit/place/usePlace';
import { joined } from '../../desk-kit/words';
import { asSeen } from '../../desk-kit/write/asSeen';
import { vehicleName } from './routeWords';
import { routeIdsOf, routesFor } from './shared/routeRules';
import { toggled } from './shared/toggled';
import { wardRoutes } from './shared/wardRoutesRead';
import { type RouteTabProps, useRouteWrite } from './useRouteWrite';

/** All the routes of one vehicle. */
export function VehiclesTab({ data, reason }: RouteTabProps) {
  const { canManage, vehicles } = data;
  const { params, change } = usePlace('WardRoutes');
  const { vehicleId = '' } = params;
  const vehicle = vehicles.find((one) => one.vehicleId === vehicleId);
  const offered = vehicle ? routesFor(data, vehicle) : [];
  // Those that aren't offered stay in it, and are sent too.
  const form = useForm(
    { routeIds: routeIdsOf(data, vehicleId) },
    { of: { id: vehicleId, name: vehicle && vehicleName(vehicle) } },
  );
  const { routeIds } = form.values;
  const save = useRouteWrite({
    form,
    restsOn: asSeen(wardRoutes, (now) => routeIdsOf(now, vehicleId).sort()),
    send: (_, { still }) =>
      setVehicleWardRoutes(vehicleId, { routeIds, reason: reason.trimmed }, still),
    done: ({ waitingForApproval }) =>
      waitingForApproval ? 'Saved. The changes wait for approval.' : 'Vehicle routes saved.',
  });
  const toggles = offered.map(({ routeId, name }) => {
    const isOn = routeIds.includes(routeId);
    return (
      <Button
        key={routeId}
        size="sm"
        chosen={isOn}
        disabled={!canManage}
        onPress={() => form.set({ routeIds: toggled(routeIds, routeId) })}
      >
        {`${name}: ${isOn ? 'on this route' : 'not on this route'}`}
      </Button>
    );
  });
  const choices = vehicle && (
    <>
      <ThemedText variant="bodySmall" tone="muted">
        Choose every route this vehicle should be on. It is offered deliveries to a PUDO only on
        these routes.
      </ThemedText>
      {offered.length > 0 ? (
        <Row wrap gap={2}>
          {toggles}
        </Row>
      ) : (
        <ThemedText variant="bodySmall" tone="muted">
          There is no route in this vehicle's city yet. Add one on the Routes tab.
        </ThemedText>
      )}
    </>
  );
  return (
    <>
      {!canManage && (
        <InlineAlert>A vehicle's routes are set by the city Delivery Partner Officer.</InlineAlert>
      )}
      <Card>
        <Section>
          <Select
            label="Vehicle or Delivery Partner"
            options={vehicles.map((one) => ({
              value: one.vehicleId,
              label: joined(one.driverName, vehicleName(one)),
            }))}
            value={vehicleId}
            onValueChange={(next) => change({ vehicleId: next })}
          />
          {vehicle && canManage ? (
            <SendForm
              of={save}
              label="Save this vehicle's routes"
              testID="vehicle-routes-save"
              ready={reason.enough}
            >
              {choices}
            </SendForm>
          ) : (
            choices
          )}
        </Section>
      </Card>
    </>
  );
}
