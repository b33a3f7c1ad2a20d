import { Badge, Grid, TextInput } from '@vemora/ui';
import { rebookIntercity } from '../../../api/logistics/intercityDepartures';
import type { RebookingEntry } from '../../../api/logistics/logistics';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { joined, lastEight } from '../../../desk-kit/words';
import type { OutcomePlace } from '../../../desk-kit/write/useWrite';
import { useLogisticsWrite } from '../useLogisticsWrite';

interface Props {
  b: RebookingEntry;
  tellAt: OutcomePlace;
}

/** Puts a parcel on another departure than the one that was changed or cancelled. */
export function BookingCard({ b, tellAt }: Props) {
  const form = useForm({ scheduleId: '', departureDate: '', reason: '' });
  const { scheduleId, departureDate, reason } = form.values;
  const rebook = useLogisticsWrite({
    send: () =>
      rebookIntercity(b.booking_id, {
        scheduleId: scheduleId.trim(),
        departureDate: departureDate.trim(),
        reason,
      }),
    done: 'Rebooked. The customer was sent the new estimate.',
    tellAt,
  });
  return (
    <>
      <RecordLine
        title={`Intercity · order ${lastEight(b.order_id)}`}
        mark={<Badge tone="alert">needs rebooking</Badge>}
        lines={[
          joined(
            `Departure ${b.departure_date} on schedule ${lastEight(b.schedule_id)}`,
            b.action_reason,
          ),
        ]}
      />
      <SendForm
        of={rebook}
        label="Rebook"
        ready={[scheduleId, departureDate, reason].every((text) => text.trim())}
        onSend={rebook.run}
      >
        <Grid minColumnWidth={220} maxColumns={3} gap={2}>
          <TextInput label="New schedule ID" {...form.field('scheduleId')} />
          <TextInput label="Departure date (YYYY-MM-DD)" {...form.field('departureDate')} />
          <TextInput label="Reason (required)" {...form.field('reason')} />
        </Grid>
      </SendForm>
    </>
  );
}
