import { Card, Grid, Select, Stack, TextInput } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import { saveVehicleCapacity } from '../../../api/pricing/vehicleCapacity';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { sentTogether } from '../../../desk-kit/form/sentTogether';
import { useForm } from '../../../desk-kit/form/useForm';
import { VEHICLE_CLASSES, type VehicleClass } from '../../../desk-kit/trade/vehicles';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { savedOrSubmitted } from '../../../desk-kit/write/savedOrSubmitted';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { numberText } from '../numberText';
import { vehicleCapacity } from '../queries';

const FIRST_CHOICE: { vehicleClass: VehicleClass; status: 'yes' | 'no' } = {
  vehicleClass: 'MOTORCYCLE',
  status: 'yes',
};
const NO_LIMITS = { maxActualKg: '', maxVolumeL: '', maxLongestSideCm: '', maxItemKg: '' };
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

/** New limits of one vehicle class, in place of all that it had. */
export function CapacityForm({ cityId }: { cityId: string }) {
  const chosen = useForm(FIRST_CHOICE);
  const { values } = chosen;
  const limits = useForm(NO_LIMITS, { kinds: NUMBERS, goesWith: cityId });
  const grounds = useForm({ reason: '' });
  const save = useWrite({
    form: sentTogether(limits, chosen, grounds),
    done: savedOrSubmitted(),
    restsOn: asSeen(vehicleCapacity(cityId), ({ current }) =>
      current.find(({ vehicleClass }) => vehicleClass === values.vehicleClass),
    ),
    send: (_, { still }) =>
      saveVehicleCapacity(
        {
          cityId,
          vehicleClass: values.vehicleClass,
          ...limits.values,
          active: values.status === 'yes',
          reason: grounds.values.reason,
        },
        still,
      ),
    // Which vehicles fit follows from the limits.
    refresh: ['vehicle-capacity', 'vehicle-fit', 'city-changes'],
  });
  return (
    <Card>
      <Stack gap={3}>
        <SendForm of={save} tone="success" label="Save" ready={cityId !== ''}>
          <Grid minColumnWidth={240} maxColumns={3} gap={2} style={styles.fields}>
            <Select
              label="Vehicle class"
              options={VEHICLE_CLASSES}
              {...chosen.choice('vehicleClass')}
            />
            <TextInput label="Maximum actual weight (kg)" {...limits.field('maxActualKg')} />
            <TextInput label="Maximum volume (L)" {...limits.field('maxVolumeL')} />
            <TextInput
              label="Longest item side (cm, optional)"
              {...limits.field('maxLongestSideCm')}
            />
            <TextInput label="Heaviest single item (kg, optional)" {...limits.field('maxItemKg')} />
            <Select label="Status" options={STATUSES} {...chosen.choice('status')} />
          </Grid>
          <TextInput label="Reason" {...grounds.field('reason')} />
        </SendForm>
      </Stack>
    </Card>
  );
}

const styles = StyleSheet.create({ fields: { alignItems: 'flex-end' } });
