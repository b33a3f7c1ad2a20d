import { useQuery } from '@tanstack/react-query';
import { Card, Grid, Select, Stack, TextInput } from '@vemora/ui';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { type CapacityLimit, saveVehicleCapacity } from '../../../api/pricing/vehicleCapacity';
import { numberText } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { useUnsentStays } from '../../../desk-kit/form/useUnsentStays';
import { Note } from '../../../desk-kit/layout/Note';
import { savedOrSubmitted } from '../../../desk-kit/outcome/savedOrSubmitted';
import { VEHICLE_CLASSES, type VehicleClass, vehicleLabel } from '../../../desk-kit/trade/vehicles';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { vehicleCapacity } from '../queries';
import { CITY_FIRST } from '../shared/useTypedCity';

/** The limits of items aren't among what can be read. */
const limitsOf = (now: CapacityLimit | undefined) => ({
  maxActualKg: String(now?.maxWeightKg ?? ''),
  maxVolumeL: String(now?.maxVolumeL ?? ''),
  maxLongestSideCm: '',
  maxItemKg: '',
  status: (now?.active === false ? 'no' : 'yes') as 'yes' | 'no',
  reason: '',
});

const NUMBERS = {
  maxActualKg: numberText,
  maxVolumeL: numberText,
  maxLongestSideCm: numberText,
  maxItemKg: numberText,
};

const STATUSES = [
  { value: 'yes', label: 'Active' },
  { value: 'no', label: 'Off in this city' },
] as const;

/** New limits of one vehicle class, in place of all that it had: they begin with those in force. */
export function CapacityForm({ cityId }: { cityId: string }) {
  const [vehicleClass, choose] = useState<VehicleClass>('MOTORCYCLE');
  // Read by the panel, as soon as the typing of the city pauses.
  const { data: capacity } = useQuery({ ...vehicleCapacity(cityId), enabled: false });
  const of = { id: `${cityId} ${vehicleClass}`, name: vehicleLabel(vehicleClass, String) };
  const limits = useForm(
    limitsOf(capacity?.current.find((limit) => limit.vehicleClass === vehicleClass)),
    { kinds: NUMBERS, once: ['reason'] },
  );
  useUnsentStays(limits, of.id);
  const { status, ...texts } = limits.values;
  const save = useWrite({
    form: limits,
    of,
    done: savedOrSubmitted(),
    restsOn: asSeen(vehicleCapacity(cityId), ({ current }) =>
      current.find((limit) => limit.vehicleClass === vehicleClass),
    ),
    send: (_, { still }) =>
      saveVehicleCapacity(
        {
          cityId,
          vehicleClass,
          ...texts,
          active: status === 'yes',
        },
        still,
      ),
    // Which vehicles fit follows from the limits.
    refresh: ['vehicle-capacity', 'vehicle-fit', 'city-changes'],
  });
  return (
    <Card>
      <Stack gap={3}>
        <SendForm
          of={save}
          tone="success"
          label="Save"
          ready={capacity !== undefined}
          beside={cityId === '' && <Note>{CITY_FIRST}</Note>}
        >
          <Grid minColumnWidth={240} maxColumns={3} gap={2} style={styles.fields}>
            <Select
              label="Vehicle class"
              options={VEHICLE_CLASSES}
              value={vehicleClass}
              disabled={save.busy}
              onValueChange={(next) => {
                // What was refused for one class isn't meant for another.
                if (save.outcome?.error && next !== vehicleClass) limits.reset();
                choose(next);
              }}
            />
            <TextInput label="Maximum actual weight (kg)" {...limits.field('maxActualKg')} />
            <TextInput label="Maximum volume (L)" {...limits.field('maxVolumeL')} />
            <TextInput
              label="Longest item side (cm, optional)"
              {...limits.field('maxLongestSideCm')}
            />
            <TextInput label="Heaviest single item (kg, optional)" {...limits.field('maxItemKg')} />
            <Select label="Status" options={STATUSES} {...limits.choice('status')} />
          </Grid>
          <Note>
            A blank field sets no limit. The limits of single items can't be shown here: enter them
            again to keep them.
          </Note>
          <TextInput label="Reason" {...limits.field('reason')} />
        </SendForm>
      </Stack>
    </Card>
  );
}

const styles = StyleSheet.create({ fields: { alignItems: 'flex-end' } });
