import { Button, Grid, Select, TextInput } from '@vemora/ui';
import {
  type IntercityParcel,
  reassignIntercityParcel,
} from '../../../api/intercity/intercityRoutes';
import type { StillSo } from '../../../api/request';
import { atLeast } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { OPERATIONAL_VIEW_KEYS } from '../../../desk-kit/write/operationalViews';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { NOBODY, newCarriers, parcelTitle } from '../intercityWords';
import { intercityParcels } from '../queries';

/** Gives a parcel to another delivery partner, or to whoever of the route takes it. */
export function useReassignment(parcel: IntercityParcel | undefined) {
  const form = useForm(
    { riderId: NOBODY, reason: '' },
    {
      of: parcel && { id: parcel.bookingId, name: parcelTitle(parcel) },
      kinds: { reason: atLeast(3) },
      once: true,
    },
  );
  const reassign = useWrite<unknown, string, StillSo>({
    form,
    restsOn: asSeen(intercityParcels, (parcels, bookingId) => {
      const now = parcels.find((one) => one.bookingId === bookingId);
      return now && { carrier: now.carrierRiderId };
    }),
    send: (bookingId, { still }) =>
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
  return {
    ...reassign,
    form,
    /** The reason stays, the chosen partner doesn't. */
    begin: () => {
      reassign.clear();
      form.set({ riderId: NOBODY });
    },
  };
}

interface Props {
  of: ReturnType<typeof useReassignment>;
  parcel: IntercityParcel;
  /** The worker may do this now. */
  inForce: boolean;
  onClose: () => void;
}

export function ReassignForm({ of: reassign, parcel, inForce, onClose }: Props) {
  const { form } = reassign;
  const carriers = newCarriers(parcel);
  // Whoever was chosen may have dropped out meanwhile; then the field shows nobody.
  const isOffered = carriers.some(({ value }) => value === form.values.riderId);
  return (
    <SendForm
      of={reassign}
      label="Reassign"
      ready={inForce && isOffered}
      onSend={async () => {
        if (await reassign.run(parcel.bookingId)) onClose();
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
