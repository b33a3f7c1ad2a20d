import { Button, Card, Grid, Section, Select, Stack, TextInput, ThemedText } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import { amountText, atLeast, needed } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { ToggleButtons } from '../../../desk-kit/form/ToggleButtons';
import type { Form } from '../../../desk-kit/form/useForm';
import { HANDLING_FLAGS, type HandlingFlag } from '../../../desk-kit/trade/handlingFlags';
import type { WriteOutcome } from '../../../desk-kit/write/outcome';
import { CITY_VEHICLES } from '../cityVehicles';

export const NEW_SERVICE = {
  code: '',
  label: '',
  triggerFlags: [] as HandlingFlag[],
  /** Empty for every vehicle. */
  vehicleType: '' as '' | (typeof CITY_VEHICLES)[number]['value'],
  enabled: true,
  fee: '',
  reason: '',
};

export const SERVICE_KINDS = { code: needed(), fee: amountText, reason: atLeast(5) };

const VEHICLES = [{ value: '', label: 'Every vehicle' } as const, ...CITY_VEHICLES];
const FLAGS = HANDLING_FLAGS.map((flag) => ({ value: flag, label: flag }));

interface Props {
  of: Form<typeof NEW_SERVICE, typeof SERVICE_KINDS>;
  write: { busy: boolean; outcome?: WriteOutcome };
  cityId: string;
  onSave: () => unknown;
}

/** A new service, or a new version of the one with the same code. */
export function ServiceForm({ of: service, write, cityId, onSave }: Props) {
  const { triggerFlags, enabled } = service.values;
  return (
    <Card>
      <Section title="Add or change a service">
        <SendForm
          of={write}
          tone="success"
          form={service}
          label="Save service"
          ready={cityId !== '' && triggerFlags.length > 0}
          onSend={onSave}
        >
          <Grid minColumnWidth={240} maxColumns={2} gap={2}>
            <TextInput
              label="Code (e.g. ASSISTED_LOADING)"
              autoCapitalize="characters"
              {...service.field('code')}
            />
            <TextInput label="Name shown in breakdowns" {...service.field('label')} />
          </Grid>
          <Stack gap={2}>
            <ThemedText variant="bodySmall" tone="muted">
              Needed for items with these handling flags
            </ThemedText>
            <ToggleButtons
              label="Handling flags"
              options={FLAGS}
              {...service.choice('triggerFlags')}
            />
          </Stack>
          <Grid minColumnWidth={240} maxColumns={2} gap={2} style={styles.fields}>
            <Select label="Vehicle" options={VEHICLES} {...service.choice('vehicleType')} />
            <TextInput label="Fee per trip (UGX; blank = no price yet)" {...service.field('fee')} />
          </Grid>
          <Button variant="secondary" size="sm" onPress={() => service.set({ enabled: !enabled })}>
            {enabled ? 'Service ON' : 'Service OFF'}
          </Button>
          <TextInput label="Reason" {...service.field('reason')} />
        </SendForm>
      </Section>
    </Card>
  );
}

const styles = StyleSheet.create({
  // Keeps the fields on one line where a label needs two.
  fields: { alignItems: 'flex-end' },
});
