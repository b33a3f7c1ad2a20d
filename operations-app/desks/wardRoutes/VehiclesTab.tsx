import { Button, Card, InlineAlert, Row, Section, Select, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { setVehicleWardRoutes } from '../../api/wardRoutes/wardRoutes';
import { SendForm } from '../../desk-kit/form/SendForm';
import { vehicleName } from './routeWords';
import { routeIdsOf, routesFor } from './shared/routeRules';
import { toggled } from './shared/toggled';
import { useDraft } from './useDraft';
import { type RouteTabProps, useRouteWrite } from './useRouteWrite';

const inAnyOrder = ({ routeIds }: { routeIds: readonly string[] }) => [...routeIds].sort();

/** All the routes of one vehicle. */
export function VehiclesTab({ data, reason, result }: RouteTabProps) {
  const { canManage, vehicles } = data;
  const [vehicleId, setVehicleId] = useState('');
  const vehicle = vehicles.find((one) => one.vehicleId === vehicleId);
  const offered = vehicle ? routesFor(data, vehicle) : [];
  // Those that aren't offered stay in it, and are sent too.
  const draft = useDraft(vehicleId, { routeIds: routeIdsOf(data, vehicleId) }, inAnyOrder);
  const { routeIds } = draft.value;
  const save = useRouteWrite({
    send: () => setVehicleWardRoutes(vehicleId, { routeIds, reason: reason.trimmed }),
    done: ({ waitingForApproval }) =>
      waitingForApproval ? 'Saved. The changes wait for approval.' : 'Vehicle routes saved.',
    restsOn: () => ({
      seen: inAnyOrder(draft.seen),
      see: (now) => inAnyOrder({ routeIds: routeIdsOf(now, vehicleId) }),
      changed: "This vehicle's routes changed meanwhile. Choose the vehicle again to see them.",
    }),
    result,
  });
  const toggles = offered.map(({ routeId, name }) => {
    const isOn = routeIds.includes(routeId);
    return (
      <Button
        key={routeId}
        size="sm"
        chosen={isOn}
        disabled={!canManage}
        onPress={() => draft.change({ routeIds: toggled(routeIds, routeId) })}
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
              label: `${one.driverName} · ${vehicleName(one)}`,
            }))}
            value={vehicleId}
            onValueChange={(next) => {
              setVehicleId(next);
              draft.reset();
              save.clear();
            }}
          />
          {vehicle && canManage ? (
            <SendForm
              of={save}
              label="Save this vehicle's routes"
              testID="vehicle-routes-save"
              ready={reason.enough}
              onSend={async () => {
                if (await save.run()) draft.sent({ routeIds });
              }}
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
