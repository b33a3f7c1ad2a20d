import { Card, ChoiceButtons, Grid, Section, TextInput, ThemedText } from '@vemora/ui';
import { bookIntercityLeg } from '../../../api/logistics/intercityDepartures';
import { proposeReroute, requestReturnToOrigin } from '../../../api/logistics/logistics';
import { needed } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { lastEight } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { pointsNow } from '../pickupPoints';
import { rerouteStations } from '../queries';
import { useLogisticsWrite } from '../useLogisticsWrite';

/** As outcomes call it that are told away from it. */
const parcelOf = (groupId: string) => ({ id: groupId, name: `Parcel ${lastEight(groupId)}` });

interface Props {
  groupId: string;
}

/** Where a parcel can go that didn't reach its customer, and its seat on an intercity departure. */
export const RerouteAndReturn = ({ groupId }: Props) => (
  <Grid minColumnWidth={290} maxColumns={3}>
    <PickupPointOffer groupId={groupId} />
    <ReturnToSeller groupId={groupId} />
    <IntercityBooking />
  </Grid>
);

function PickupPointOffer({ groupId }: Props) {
  const stations = useRead(rerouteStations(groupId));
  const points = pointsNow(stations);
  const form = useForm(
    { stationId: '', reason: '' },
    { of: parcelOf(groupId), kinds: { reason: needed() }, once: true },
  );
  const { stationId, reason } = form.values;
  const offer = useLogisticsWrite({
    form,
    // It may have filled up meanwhile.
    restsOn: asSeen(rerouteStations(groupId), (list) =>
      list.some(({ station_id }) => station_id === stationId),
    ),
    // The customer is told of each.
    send: () => proposeReroute(groupId, { stationId, reason }),
    done: 'Offered. The customer was told in the app and order chat.',
  });
  const canTakeIt = !stations.isFetching && points.some(({ value }) => value === stationId);
  return (
    <Card>
      <Section
        title="Failed delivery: offer a pickup point"
        description="Only active PUDO stations in the delivery city with free space are listed. The customer accepts or declines in their app; fees and deadlines are not changed."
      >
        <SendForm of={offer} label="Offer to customer" ready={canTakeIt}>
          <DeskRead of={stations} compact errorTitle="Couldn't load PUDO stations">
            {({ length }) =>
              length ? (
                <ChoiceButtons
                  label="Pickup point"
                  options={points}
                  {...form.choice('stationId')}
                />
              ) : (
                <ThemedText>No PUDO station can take this parcel right now.</ThemedText>
              )
            }
          </DeskRead>
          <TextInput label="Reason (required)" {...form.field('reason')} />
        </SendForm>
      </Section>
    </Card>
  );
}

function ReturnToSeller({ groupId }: Props) {
  const form = useForm(
    { reason: '' },
    { of: parcelOf(groupId), kinds: { reason: needed() }, once: true },
  );
  const request = useLogisticsWrite({
    form,
    send: () => requestReturnToOrigin(groupId, form.values.reason),
    done: 'Return opened. Approve it from the queue.',
  });
  return (
    <Card>
      <Section
        title="Return to seller"
        description="Opens a return for review. It never cancels the order, refunds or changes payouts, and stays blocked until the owner has decided return costs and refund/payout treatment."
      >
        <SendForm of={request} label="Open return">
          <TextInput label="Reason (required)" {...form.field('reason')} />
        </SendForm>
      </Section>
    </Card>
  );
}

function IntercityBooking() {
  const form = useForm(
    { legId: '', scheduleId: '', departureDate: '' },
    { kinds: { legId: needed(), scheduleId: needed(), departureDate: needed() }, once: true },
  );
  const book = useLogisticsWrite({
    form,
    send: () => {
      const legId = form.toSend('legId');
      const departure = {
        scheduleId: form.toSend('scheduleId'),
        departureDate: form.toSend('departureDate'),
      };
      return bookIntercityLeg(legId, departure);
    },
    done: 'Booked.',
  });
  return (
    <Card>
      <Section
        title="Book an intercity departure"
        description="Only an active departure with a free slot, before its cutoff, accepts a booking."
      >
        <SendForm of={book} label="Book">
          <TextInput label="Leg ID" {...form.field('legId')} />
          <TextInput label="Schedule ID" {...form.field('scheduleId')} />
          <TextInput label="Departure date (YYYY-MM-DD)" {...form.field('departureDate')} />
        </SendForm>
      </Section>
    </Card>
  );
}
