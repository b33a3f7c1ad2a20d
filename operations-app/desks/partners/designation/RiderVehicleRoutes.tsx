import { Button, Card, Section, ThemedText } from '@vemora/ui';
import {
  type RouteVehicle,
  setVehicleWardRoutes,
  type WardRoute,
  type WardRoutesData,
} from '../../../api/wardRoutes/wardRoutes';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { RecordId } from '../../../desk-kit/record/RecordId';
import { vehicleLabel } from '../../../desk-kit/trade/vehicles';
import { routeIdsOf, routesFor } from '../../wardRoutes/shared/routeRules';
import { toggled } from '../../wardRoutes/shared/toggled';
import { wardRoutes } from '../../wardRoutes/shared/wardRoutesRead';
import { useReplacement } from './useReplacement';

/** The routes to PUDOs inside a city on which a delivery partner's vehicle runs. */
export const RiderVehicleRoutes = ({ riderId }: { riderId: string }) => (
  <Card>
    <DeskRead
      of={useRead({ ...wardRoutes, retry: false })}
      compact
      errorTitle="Could not load vehicle routes."
    >
      {(data) => {
        const vehicle = data.vehicles.find((one) => one.riderId === riderId);
        return (
          <Section title="Vehicle and delivery to PUDO routes">
            {vehicle ? (
              <VehicleRoutes key={vehicle.vehicleId} data={data} vehicle={vehicle} />
            ) : (
              <ThemedText variant="bodySmall" tone="muted">
                No active intracity vehicle is on record for this Delivery Partner, so it cannot be
                put on a route. Intercity partners have their routes above.
              </ThemedText>
            )}
          </Section>
        );
      }}
    </DeskRead>
  </Card>
);

const DECIDED = ['ACTIVE', 'REJECTED'];

const wardsLine = ({ wards, vehicles }: WardRoute, vehicleId: string): string => {
  const waits = vehicles.some(
    (one) => one.vehicleId === vehicleId && !DECIDED.includes(one.status),
  );
  return `(${wards.map(({ name }) => name).join(', ')})${waits ? ' · waiting for approval' : ''}`;
};

interface VehicleRoutesProps {
  data: WardRoutesData;
  vehicle: RouteVehicle;
}

function VehicleRoutes({ data, vehicle }: VehicleRoutesProps) {
  const { vehicleId, type, plate } = vehicle;
  const { form, touched, reason, save } = useReplacement({
    of: vehicleId,
    read: wardRoutes,
    // Those that aren't offered stay in it, and are sent too.
    see: (now: WardRoutesData) => ({ routeIds: routeIdsOf(now, vehicleId) }),
    data,
    send: ({ routeIds }, why, still) =>
      setVehicleWardRoutes(vehicleId, { routeIds, reason: why }, still),
    done: ({ waitingForApproval }) =>
      waitingForApproval ? 'Saved. The changes wait for approval.' : 'Vehicle routes saved.',
    failed: 'The routes were not saved.',
    refresh: ['ward-routes'],
  });
  const { routeIds: chosen } = form.values;
  const offered = routesFor(data, vehicle);
  return (
    <>
      <ThemedText>
        {`Vehicle: ${vehicleLabel(type, String)} ${plate || '(no plate recorded)'}`}
      </ThemedText>
      <RecordId of="Vehicle" id={vehicleId} />
      <RecordList
        plain
        of={offered}
        rowKey="routeId"
        empty="There is no intracity route in this city yet. Add one in PUDO routes."
      >
        {(route) => {
          const { routeId, name } = route;
          const isOn = chosen.includes(routeId);
          const words = isOn ? 'On this route' : 'Not on this route';
          return (
            <RecordLine
              title={name}
              lines={[wardsLine(route, vehicleId)]}
              actions={
                <Button
                  size="sm"
                  chosen={isOn}
                  disabled={!data.canManage || save.busy}
                  accessibilityLabel={`${name}: ${words}`}
                  onPress={() => form.set({ routeIds: toggled(chosen, routeId) })}
                >
                  {words}
                </Button>
              }
            />
          );
        }}
      </RecordList>
      {data.canManage && offered.length > 0 && (
        <SendForm of={save} label="Save vehicle routes" ready={reason.enough && touched}>
          <ReasonField of={reason} label="Reason (recorded)" />
        </SendForm>
      )}
    </>
  );
}
