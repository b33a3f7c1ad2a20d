import { InlineAlert, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import {
  authorizeWholesaleVehicle,
  type WholesaleVehicle,
} from '../../../api/wholesale/wholesaleDelivery';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import { useReason } from '../../../desk-kit/decide/useReason';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { wholesaleVehicles } from '../queries';
import type { OpenReview } from '../useOpenReview';

interface Props {
  vehicle: WholesaleVehicle;
  /** By which its list is narrowed. */
  filter: Parameters<typeof wholesaleVehicles>[0];
  of: OpenReview;
}

/** Turns round whether a vehicle may carry wholesale deliveries. */
export function VehicleReview({ vehicle, filter, of: { ready, deciding } }: Props) {
  const { vehicle_id: id } = vehicle;
  const [seen] = useState(vehicle);
  const authorized = !seen.b2b_authorized;
  const name = vehicle.registration || id;
  const reason = useReason(5, id);
  const change = deciding({
    form: reason,
    of: { id, name },
    restsOn: asSeen(
      wholesaleVehicles(filter),
      (vehicles) => vehicles.find(({ vehicle_id }) => vehicle_id === id)?.version,
    ),
  });
  const changed =
    seen.version !== vehicle.version || seen.b2b_authorized !== vehicle.b2b_authorized;
  return (
    <Stack gap={3}>
      <ThemedText variant="subheading">
        {authorized ? `Authorise ${name}` : `Withdraw authorisation for ${name}`}
      </ThemedText>
      {changed && !change.busy && (
        <InlineAlert tone="alert">This vehicle changed. Close and review it again.</InlineAlert>
      )}
      <SendForm
        of={change}
        label="Confirm authorisation change"
        ready={ready && !changed && Number.isInteger(seen.version)}
        onSend={() =>
          change.decide({
            send: () =>
              authorizeWholesaleVehicle(id, {
                authorized,
                reason: reason.trimmed,
                expected_version: seen.version,
              }),
            done: authorized ? 'The vehicle is authorised.' : 'The authorisation is withdrawn.',
          })
        }
      >
        <ReasonField of={reason} />
      </SendForm>
    </Stack>
  );
}
