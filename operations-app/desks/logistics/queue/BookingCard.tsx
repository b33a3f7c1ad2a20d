import { Badge, Grid, TextInput } from '@vemora/ui';
import { rebookIntercity } from '../../../api/logistics/intercityDepartures';
import type { RebookingEntry } from '../../../api/logistics/logistics';
import { needed } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { joined, lastEight } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { logisticsQueue } from '../queries';
import { useLogisticsWrite } from '../useLogisticsWrite';

/** Puts a parcel on another departure than the one that was changed or cancelled. */
export function BookingCard({ b }: { b: RebookingEntry }) {
  const of = { id: b.booking_id, name: `Intercity · order ${lastEight(b.order_id)}` };
  const form = useForm(
    { scheduleId: '', departureDate: '', reason: '' },
    { kinds: { scheduleId: needed(), departureDate: needed(), reason: needed() }, once: true, of },
  );
  const rebook = useLogisticsWrite({
    form,
    restsOn: asSeen(logisticsQueue, ({ bookings }) => {
      const now = bookings.find(({ booking_id }) => booking_id === b.booking_id);
      return now && { departure: now.departure_date, schedule: now.schedule_id };
    }),
    send: (_, { still }) =>
      rebookIntercity(
        b.booking_id,
        {
          scheduleId: form.toSend('scheduleId'),
          departureDate: form.toSend('departureDate'),
          reason: form.values.reason,
        },
        still,
      ),
    done: 'Rebooked. The customer was sent the new estimate.',
  });
  return (
    <>
      <RecordLine
        title={of.name}
        mark={<Badge tone="alert">needs rebooking</Badge>}
        lines={[
          joined(
            `Departure ${b.departure_date} on schedule ${lastEight(b.schedule_id)}`,
            b.action_reason,
          ),
        ]}
      />
      <SendForm of={rebook} label="Rebook">
        <Grid minColumnWidth={220} maxColumns={3} gap={2}>
          <TextInput label="New schedule ID" {...form.field('scheduleId')} />
          <TextInput label="Departure date (YYYY-MM-DD)" {...form.field('departureDate')} />
          <TextInput label="Reason (required)" {...form.field('reason')} />
        </Grid>
      </SendForm>
    </>
  );
}
