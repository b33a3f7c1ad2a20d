import { useQuery } from '@tanstack/react-query';
import {
  Button,
  Card,
  Grid,
  InlineAlert,
  Section,
  Select,
  Stack,
  TextInput,
  ThemedText,
} from '@vemora/ui';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { BandScheduleRecord } from '../../../api/pricing/deliveryBands';
import type { AssignedCity } from '../../../api/workforceProfile';
import { useForm } from '../../../desk-kit/form/useForm';
import { StateLine } from '../../../desk-kit/layout/StateLine';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { CITY_VEHICLES } from '../cityVehicles';
import { BandsForm } from '../deliveryBands/BandsForm';
import { BAND_SCHEDULES, bandsWords, isByVehicle, recordOf } from '../deliveryBands/bandSchedules';
import { deliveryBands } from '../queries';
import { useTypedCity } from './useTypedCity';

const ABOUT =
  "Intra-city trip fee = vehicle base fee (includes the first 1 km unless the rate says otherwise) + distance beyond it + weight fee + handling services the trip needs + night fee; the item value is never charged. Intercity trips keep the item-value fee. Weight fee = the higher of the actual-weight band fee and the volumetric-weight band fee, once per trip; a vehicle's own weight schedule is used when set. The PUDO Handling Fee uses the schedule of the PUDO's class (intercity-registered or other). The customer's delivery total is rounded to the nearest 100. Bands are \"above minimum, up to and including maximum\"; the first starts at 0 and the last may be left open. Weight bands must reach the largest vehicle limit in the city. A change by anyone but the City Manager waits for the City Manager's approval.";
const NO_VERSION =
  'No version yet: deliveries needing this schedule cannot be priced in this city until it is set.';

const VEHICLES = [{ value: '', label: 'Every vehicle (city-wide)' }, ...CITY_VEHICLES];

interface Choice {
  schedule: (typeof BAND_SCHEDULES)[number]['value'];
  vehicleType: string;
}
const FIRST_CHOICE: Choice = { schedule: 'TRIP_ACTUAL_WEIGHT', vehicleType: '' };

interface Props {
  /** The worker's own city; without one its id is typed. */
  assignedCity?: AssignedCity;
}

/** What weight and item value add to the price of a delivery in one city. */
export function DeliveryBandsPanel({ assignedCity }: Props) {
  const { cityId, typedId, field } = useTypedCity(assignedCity);
  const choice = useForm(FIRST_CHOICE);
  const [history, setHistory] = useState(false);
  const city = { cityId, assigned: assignedCity !== undefined };
  const bands = useRead(deliveryBands(city, history));
  // A new version rests on it, also while the history shows.
  useQuery(deliveryBands(city, false));
  const { schedule } = choice.values;
  const vehicleType = isByVehicle(schedule) ? choice.values.vehicleType : '';
  return (
    <Stack>
      <Card>
        <Section title="Pricing bands" description={ABOUT}>
          {assignedCity && <ThemedText>{`Owning city: ${assignedCity.cityName}`}</ThemedText>}
          <Grid minColumnWidth={240} maxColumns={3} gap={2} style={styles.fields}>
            {!assignedCity && <TextInput label="City id" {...field} />}
            <Select label="Schedule" options={BAND_SCHEDULES} {...choice.choice('schedule')} />
            {isByVehicle(schedule) && (
              <Select
                label="Vehicle (blank = every vehicle)"
                options={VEHICLES}
                {...choice.choice('vehicleType')}
              />
            )}
          </Grid>
          <Button
            variant="secondary"
            size="sm"
            style={styles.history}
            onPress={() => setHistory(!history)}
          >
            {history ? 'Show current only' : 'Show history'}
          </Button>
        </Section>
      </Card>
      <DeskRead of={bands} compact errorTitle="Could not load the bands of this city.">
        {(records) => <Versions of={recordOf(records, schedule, vehicleType)} />}
      </DeskRead>
      <BandsForm
        key={schedule}
        city={{ cityId: typedId, assigned: assignedCity !== undefined }}
        schedule={schedule}
        vehicleType={vehicleType}
      />
    </Stack>
  );
}

function Versions({ of: record }: { of?: BandScheduleRecord }) {
  if (!record) return <InlineAlert tone="warning">{NO_VERSION}</InlineAlert>;
  return (
    <Card>
      <Section title="In force and earlier versions">
        <Stack gap={2}>
          {record.versions.map(({ version, effectiveTo, reason, bands }) => (
            <StateLine
              key={version}
              state={`v${version}`}
              tone={effectiveTo ? 'neutral' : 'healthy'}
            >
              {bandsWords(bands) + (reason ? ` - ${reason}` : '')}
            </StateLine>
          ))}
        </Stack>
      </Section>
    </Card>
  );
}

const styles = StyleSheet.create({
  // Keeps the fields on one line where a label needs two.
  fields: { alignItems: 'flex-end' },
  history: { alignSelf: 'flex-start' },
});
