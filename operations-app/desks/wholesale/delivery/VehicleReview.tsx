import { InlineAlert, Stack, ThemedText } from '@vemora/ui';
import type { WholesaleVehicle } from '../../../api/wholesale/wholesaleDelivery';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import { useReason } from '../../../desk-kit/decide/useReason';
import { SendForm } from '../../../desk-kit/form/SendForm';
import type { RecordReview } from '../useRecordReview';

export interface AuthorisationChange {
  id: string;
  authorized: boolean;
  reason: string;
  expected_version: number;
}

interface Props {
  vehicle: WholesaleVehicle;
  of: RecordReview<AuthorisationChange, Pick<WholesaleVehicle, 'version' | 'b2b_authorized'>>;
}

/** Turns round whether a vehicle may carry wholesale deliveries. */
export function VehicleReview({ vehicle, of: review }: Props) {
  const reason = useReason(5, vehicle.vehicle_id);
  const { seen, changed, held, busy, outcome } = review;
  const name = vehicle.registration || vehicle.vehicle_id;
  const send = () =>
    seen &&
    review.decide(
      {
        id: vehicle.vehicle_id,
        authorized: !seen.b2b_authorized,
        reason: reason.trimmed,
        expected_version: seen.version,
      },
      reason,
      reason.typed,
    );
  return (
    <Stack gap={3}>
      <ThemedText variant="subheading">
        {seen?.b2b_authorized ? `Withdraw authorisation for ${name}` : `Authorise ${name}`}
      </ThemedText>
      {changed && !busy && (
        <InlineAlert tone="alert">This vehicle changed. Close and review it again.</InlineAlert>
      )}
      <SendForm
        of={{ busy: held, outcome, form: reason }}
        label="Confirm authorisation change"
        ready={!changed && Number.isInteger(seen?.version) && reason.enough}
        onSend={send}
      >
        <ReasonField of={reason} />
      </SendForm>
    </Stack>
  );
}
