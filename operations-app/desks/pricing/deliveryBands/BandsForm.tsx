import { Button, Card, Section, TextInput } from '@vemora/ui';
import { saveAssignedCityBands, saveDeliveryBands } from '../../../api/pricing/deliveryBands';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { savedOrSubmitted } from '../../../desk-kit/write/savedOrSubmitted';
import { useNamedOutcome } from '../../../desk-kit/write/useNamedOutcome';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { BandRows } from './BandRows';
import {
  BAND_KINDS,
  BAND_SCHEDULES,
  bandsToSend,
  FALLBACK,
  firstBands,
  withNextBand,
} from './bandSchedules';

interface Props {
  cityId: string;
  ofAssignedCity: boolean;
  schedule: string;
  /** Empty for every vehicle. */
  vehicleType: string;
}

/** A new version of a whole schedule. The bands belong to the schedule, and go when another is chosen. */
export function BandsForm({ cityId, ofAssignedCity, schedule, vehicleType }: Props) {
  const edited = useForm(
    { bands: firstBands(schedule) },
    { of: schedule, kinds: { bands: BAND_KINDS } },
  );
  const grounds = useForm({ reason: '' });
  const { bands } = edited.values;
  const name = BAND_SCHEDULES.find(({ value }) => value === schedule)?.label ?? schedule;
  const write = useWrite({
    send: () =>
      (ofAssignedCity ? saveAssignedCityBands : saveDeliveryBands)({
        cityId,
        schedule,
        vehicleType: vehicleType || undefined,
        reason: grounds.values.reason,
        bands: bandsToSend(schedule, bands),
      }),
    done: savedOrSubmitted(),
    refresh: ['delivery-bands'],
  });
  const save = useNamedOutcome(write, name);
  const fallback = schedule === FALLBACK;
  return (
    <Card>
      <Section title={fallback ? 'Fallback weight fee' : 'New version of this schedule'}>
        <SendForm
          of={save}
          tone="success"
          label="Save"
          ready={cityId !== '' && edited.readable}
          onSend={save.run}
        >
          {fallback ? (
            edited
              .rows('bands')
              .map((row) => <TextInput key={row.key} label="Fee (UGX)" {...row.field('fee')} />)
          ) : (
            <>
              <BandRows of={edited.rows('bands')} />
              <Button
                variant="secondary"
                size="sm"
                style={{ alignSelf: 'flex-start' }}
                disabled={!edited.readable}
                onPress={() => edited.set({ bands: withNextBand(bands) })}
              >
                Add a band
              </Button>
            </>
          )}
          <TextInput label="Reason for the change" {...grounds.field('reason')} />
        </SendForm>
      </Section>
    </Card>
  );
}
