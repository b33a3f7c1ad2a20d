import { Button, Card, Section, TextInput } from '@vemora/ui';
import { saveAssignedCityBands, saveDeliveryBands } from '../../../api/pricing/deliveryBands';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { Note } from '../../../desk-kit/layout/Note';
import { savedOrSubmitted } from '../../../desk-kit/outcome/savedOrSubmitted';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { deliveryBands, type PricedCity } from '../queries';
import { CITY_FIRST } from '../shared/useTypedCity';
import { BandRows } from './BandRows';
import {
  BAND_KINDS,
  BAND_SCHEDULES,
  bandsToSend,
  FALLBACK,
  firstBands,
  recordOf,
  withNextBand,
} from './bandSchedules';

interface Props {
  city: PricedCity;
  schedule: string;
  /** Empty for every vehicle. */
  vehicleType: string;
}

/** A new version of a whole schedule. What is typed belongs to it, and goes when another is chosen. */
export function BandsForm({ city, schedule, vehicleType }: Props) {
  const name = BAND_SCHEDULES.find(({ value }) => value === schedule)?.label;
  const edited = useForm(
    { bands: firstBands(schedule), reason: '' },
    {
      of: { id: schedule, name },
      kinds: { bands: BAND_KINDS },
      once: ['reason'],
      goesWith: { city, vehicleType },
    },
  );
  const { bands, reason } = edited.values;
  const save = useWrite({
    form: edited,
    of: { id: `${city.cityId} ${schedule} ${vehicleType}`, name },
    done: savedOrSubmitted(),
    restsOn: asSeen(deliveryBands(city, false), (records) =>
      recordOf(records, schedule, vehicleType),
    ),
    send: (_, { still }) =>
      (city.assigned ? saveAssignedCityBands : saveDeliveryBands)(
        {
          cityId: city.cityId,
          schedule,
          vehicleType: vehicleType || undefined,
          reason,
          bands: bandsToSend(schedule, bands),
        },
        still,
      ),
    refresh: ['delivery-bands', 'city-changes'],
  });
  const fallback = schedule === FALLBACK;
  return (
    <Card>
      <Section title={fallback ? 'Fallback weight fee' : 'New version of this schedule'}>
        <SendForm
          of={save}
          tone="success"
          // The bands stay after a save, for the next vehicle or city.
          label="Save"
          ready={city.cityId !== ''}
          beside={city.cityId === '' && <Note>{CITY_FIRST}</Note>}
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
          <TextInput label="Reason for the change" {...edited.field('reason')} />
        </SendForm>
      </Section>
    </Card>
  );
}
