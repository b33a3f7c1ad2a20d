import { Button, Grid, Select, TextInput } from '@vemora/ui';
import {
  type IntercityParcel,
  reassignIntercityParcel,
} from '../../../api/intercity/intercityRoutes';
import { atLeast } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { OPERATIONAL_VIEW_KEYS } from '../../../desk-kit/write/operationalViews';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { NOBODY, newCarriers } from '../intercityWords';
import { intercityParcels } from '../queries';

interface Props {
  parcel: IntercityParcel;
  /** The worker may do this now. */
  inForce: boolean;
  onClose: () => void;
}

/** Gives a parcel to another delivery partner, or to whoever of the route takes it. */
export function ReassignForm({ parcel, inForce, onClose }: Props) {
  const { bookingId } = parcel;
  const form = useForm(
    { riderId: NOBODY, reason: '' },
    { of: bookingId, kinds: { reason: atLeast(3) }, once: true },
  );
  const reassign = useWrite({
    form,
    restsOn: asSeen(intercityParcels, (parcels) => {
      const now = parcels.find((one) => one.bookingId === bookingId);
      return now && { carrier: now.carrierRiderId };
    }),
    send: (_, { still }) =>
      reassignIntercityParcel(
        bookingId,
        { riderId: form.values.riderId || null, reason: form.toSend('reason') },
        still,
      ),
    done: 'Parcel reassigned.',
    failed: 'The parcel was not reassigned.',
    refresh: OPERATIONAL_VIEW_KEYS,
    refreshAlways: true,
  });
  const carriers = newCarriers(parcel);
  // Whoever was chosen may have dropped out meanwhile; then the field shows nobody.
  const isOffered = carriers.some(({ value }) => value === form.values.riderId);
  return (
    <SendForm
      of={reassign}
      label="Reassign"
      ready={inForce && isOffered}
      onSend={async () => {
        if (await reassign.run()) onClose();
      }}
      beside={
        <Button variant="secondary" disabled={reassign.busy} onPress={onClose}>
          Cancel
        </Button>
      }
    >
      <Grid minColumnWidth={240} gap={2}>
        <Select label="Give it to" options={carriers} {...form.choice('riderId')} />
        <TextInput label="Reason (recorded)" {...form.field('reason')} />
      </Grid>
    </SendForm>
  );
}
