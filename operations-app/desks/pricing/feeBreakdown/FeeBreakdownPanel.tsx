import { Card, Grid, InlineAlert, Section, Select, Stack, TextInput, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { FeePreview, SampleTrip } from '../../../api/pricing/feePreview';
import { amountText } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { CITY_VEHICLES } from '../cityVehicles';
import { feePreview } from '../queries';
import { feeLines, missingRates } from './feeWords';

type Vehicle = (typeof CITY_VEHICLES)[number]['value'];

const SHORT_TRIP: SampleTrip & { vehicle: Vehicle } = {
  cityId: '',
  vehicle: 'MOTORCYCLE',
  roadKm: '5',
  actualKg: '',
  volumetricKg: '',
  flags: '',
  localTime: '',
};
const NUMBERS = { roadKm: amountText, actualKg: amountText, volumetricKg: amountText };

/** What a trip would cost, and why. */
export function FeeBreakdownPanel() {
  const form = useForm(SHORT_TRIP, { kinds: NUMBERS });
  const trip = { ...form.values, cityId: form.read('cityId') ?? '' };
  const [asked, setAsked] = useState<{ trip: SampleTrip; at: number }>();
  return (
    <Card>
      <Section title="Delivery fee breakdown">
        <SendForm
          of={{ busy: false }}
          label="Show breakdown"
          fromAny
          ready={trip.cityId !== '' && trip.roadKm.trim() !== '' && form.readable}
          onSend={() => setAsked({ trip, at: Date.now() })}
        >
          <Grid minColumnWidth={240} maxColumns={2} gap={2}>
            <TextInput label="City id" autoCapitalize="none" {...form.field('cityId')} />
            <Select label="Vehicle" options={CITY_VEHICLES} {...form.choice('vehicle')} />
          </Grid>
          <Grid minColumnWidth={150} maxColumns={5} gap={2} style={styles.fields}>
            <TextInput label="Road distance (km)" {...form.field('roadKm')} />
            <TextInput label="Actual weight (kg)" {...form.field('actualKg')} />
            <TextInput label="Volumetric weight (kg)" {...form.field('volumetricKg')} />
            <TextInput
              label="Handling flags (comma separated)"
              autoCapitalize="characters"
              {...form.field('flags')}
            />
            <TextInput label="Delivery time (HH:MM, blank = now)" {...form.field('localTime')} />
          </Grid>
        </SendForm>
        {asked && <Answer to={asked} />}
      </Section>
    </Card>
  );
}

function Answer({ to: asked }: { to: { trip: SampleTrip; at: number } }) {
  const preview = useRead(feePreview(asked));
  return (
    <DeskRead of={preview} compact errorTitle="Could not price this trip.">
      {(answer) => <Breakdown of={answer} />}
    </DeskRead>
  );
}

const Breakdown = ({ of: { breakdown, missing } }: { of: FeePreview }) => (
  <>
    {missing.length > 0 && (
      <InlineAlert tone="warning">
        {`Not priceable yet: missing ${missingRates(missing)}. Nothing is ever charged as zero.`}
      </InlineAlert>
    )}
    {breakdown && (
      <Stack gap={1}>
        {feeLines(breakdown).map((line) => (
          <ThemedText key={line}>{line}</ThemedText>
        ))}
        <ThemedText style={styles.total}>
          {`Total delivery fee: UGX ${breakdown.totalDeliveryFee} (rounded to the nearest 100, half up)`}
        </ThemedText>
      </Stack>
    )}
  </>
);

const styles = StyleSheet.create({
  // Keeps the fields on one line where a label needs two.
  fields: { alignItems: 'flex-end' },
  total: { fontWeight: '700' },
});
