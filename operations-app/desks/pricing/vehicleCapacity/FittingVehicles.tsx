import { Card, Grid, Section, TextInput } from '@vemora/ui';
import { amount } from '../../../desk-kit/form/kinds';
import { useForm } from '../../../desk-kit/form/useForm';
import { Lines } from '../../../desk-kit/layout/Lines';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { vehicleFit } from '../queries';
import { fitWords } from './capacityWords';

const NUMBERS = { actualKg: amount, volumeL: amount };

/** Which vehicle classes can carry an order, by the city's limits. */
export function FittingVehicles({ cityId }: { cityId: string }) {
  const load = useForm({ actualKg: '', volumeL: '' }, { kinds: NUMBERS });
  const typed = { actualKg: load.values.actualKg.trim(), volumeL: load.values.volumeL.trim() };
  const fit = useRead(vehicleFit(load.readable ? cityId : '', typed));
  return (
    <Card>
      <Section title="Which vehicles can carry an order?">
        <Grid minColumnWidth={150} maxColumns={2} gap={2}>
          <TextInput label="Order actual weight (kg)" {...load.field('actualKg')} />
          <TextInput label="Order volume (L)" {...load.field('volumeL')} />
        </Grid>
        <DeskRead of={fit} compact errorTitle="Could not find out which vehicles fit.">
          {(vehicles) => (
            <Lines of={vehicles.map(fitWords)} none="No vehicle class is known here." />
          )}
        </DeskRead>
      </Section>
    </Card>
  );
}
