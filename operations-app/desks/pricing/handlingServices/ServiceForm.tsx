import {
  Button,
  Card,
  Grid,
  Section,
  Select,
  Stack,
  TextInput,
  type TextInputProps,
  ThemedText,
} from '@vemora/ui';
import { StyleSheet } from 'react-native';
import type { HandlingService } from '../../../api/pricing/handlingServices';
import { amountText, atLeast } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { ToggleButtons } from '../../../desk-kit/form/ToggleButtons';
import type { Form } from '../../../desk-kit/form/useForm';
import { Note } from '../../../desk-kit/layout/Note';
import { HANDLING_FLAGS, type HandlingFlag } from '../../../desk-kit/trade/handlingFlags';
import type { Write } from '../../../desk-kit/write/useWrite';
import { CITY_VEHICLES } from '../cityVehicles';
import { CITY_FIRST } from '../shared/useTypedCity';

/** What a new version begins with: the one in force, if there is any. */
export const versionAfter = (now: HandlingService | undefined) => ({
  label: now?.label ?? '',
  triggerFlags: (now?.trigger_flags ?? []) as HandlingFlag[],
  /** Empty for every vehicle. */
  vehicleType: (now?.vehicle_type ?? '') as '' | (typeof CITY_VEHICLES)[number]['value'],
  enabled: now?.enabled ?? true,
  fee: now?.fee ?? '',
  reason: '',
});

export const SERVICE_KINDS = { fee: amountText, reason: atLeast(5) };

const VEHICLES = [{ value: '', label: 'Every vehicle' } as const, ...CITY_VEHICLES];
const FLAGS = HANDLING_FLAGS.map((flag) => ({ value: flag, label: flag }));

interface Props {
  of: Form<ReturnType<typeof versionAfter>, typeof SERVICE_KINDS>;
  /** Of the field that says which service it is. */
  code: TextInputProps;
  save: Write<unknown, void>;
  cityId: string;
  /** The services were read. */
  ready: boolean;
}

/** A new service, or a new version of the one with the same code. */
export function ServiceForm({ of: service, code, save, cityId, ready }: Props) {
  const { triggerFlags, enabled } = service.values;
  return (
    <Card>
      <Section title="Add or change a service">
        <SendForm
          of={save}
          tone="success"
          label="Save service"
          ready={ready && triggerFlags.length > 0}
          beside={cityId === '' && <Note>{CITY_FIRST}</Note>}
        >
          <Grid minColumnWidth={240} maxColumns={2} gap={2}>
            <TextInput label="Code (e.g. ASSISTED_LOADING)" autoCapitalize="characters" {...code} />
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
