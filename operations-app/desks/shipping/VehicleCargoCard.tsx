import { Card, Grid, Section, Select, TextInput } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import { saveVehicleCargo } from '../../api/shipping/vehicleCargo';
import { amount, needed } from '../../desk-kit/form/kinds';
import { SendForm } from '../../desk-kit/form/SendForm';
import { useForm } from '../../desk-kit/form/useForm';
import { commaList, textToSend } from '../../desk-kit/typedValues';
import { useWrite } from '../../desk-kit/write/useWrite';

const ENCLOSURES = [
  { value: '', label: 'Not recorded' },
  { value: 'yes', label: 'Enclosed' },
  { value: 'no', label: 'Open' },
] as const;

const ENCLOSED = { '': undefined, yes: true, no: false };

const NOTHING_MEASURED = {
  vehicleId: '',
  length: '',
  width: '',
  height: '',
  longestItem: '',
  heaviestItem: '',
  enclosure: '' as keyof typeof ENCLOSED,
  equipment: '',
};
const KINDS = {
  vehicleId: needed(),
  length: amount,
  width: amount,
  height: amount,
  longestItem: amount,
  heaviestItem: amount,
};

/** What one vehicle can carry, as somebody has measured it. */
export function VehicleCargoCard() {
  // What was measured of one vehicle says nothing of the next.
  const cargo = useForm(NOTHING_MEASURED, { kinds: KINDS, once: true });
  const { values } = cargo;
  const save = useWrite({
    form: cargo,
    of: () => ({ id: values.vehicleId, name: cargo.read('vehicleId') }),
    send: () =>
      saveVehicleCargo(cargo.toSend('vehicleId'), {
        cargoLengthCm: textToSend(values.length, null),
        cargoWidthCm: textToSend(values.width, null),
        cargoHeightCm: textToSend(values.height, null),
        maxDimensionCm: textToSend(values.longestItem),
        maxItemKg: textToSend(values.heaviestItem),
        enclosed: ENCLOSED[values.enclosure],
        capabilities: commaList(values.equipment),
        verified: true,
      }),
    done: 'Saved. The vehicle’s cargo is now checked against items.',
  });
  return (
    <Card>
      <Section
        title="Vehicle cargo (verify)"
        description="Only values you check here are used to decide whether an item fits. Leave blank what you have not measured."
      >
        <SendForm of={save} tone="success" label="Save and verify">
          <TextInput
            label="Vehicle id"
            autoCapitalize="none"
            autoCorrect={false}
            {...cargo.field('vehicleId')}
          />
          <Grid minColumnWidth={90} maxColumns={3} gap={2} style={styles.fields}>
            <TextInput label="Cargo length (cm)" {...cargo.field('length')} />
            <TextInput label="Cargo width (cm)" {...cargo.field('width')} />
            <TextInput label="Cargo height (cm)" {...cargo.field('height')} />
          </Grid>
          <Grid minColumnWidth={140} maxColumns={2} gap={2} style={styles.fields}>
            <TextInput label="Longest item side (cm)" {...cargo.field('longestItem')} />
            <TextInput label="Heaviest single item (kg)" {...cargo.field('heaviestItem')} />
          </Grid>
          <Grid minColumnWidth={240} maxColumns={2} gap={2} style={styles.fields}>
            <Select label="Cargo" options={ENCLOSURES} {...cargo.choice('enclosure')} />
            <TextInput
              label="Equipment (comma separated, e.g. COLD_BOX)"
              autoCapitalize="characters"
              {...cargo.field('equipment')}
            />
          </Grid>
        </SendForm>
      </Section>
    </Card>
  );
}

const styles = StyleSheet.create({ fields: { alignItems: 'flex-end' } });
