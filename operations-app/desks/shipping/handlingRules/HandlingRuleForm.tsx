import { Grid, Select, Stack, TextInput, ThemedText } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import type { NewHandlingRule } from '../../../api/shipping/handlingRules';
import { SendForm } from '../../../desk-kit/form/SendForm';
import type { Form } from '../../../desk-kit/form/useForm';
import { HANDLING_FLAGS, type HandlingFlag } from '../../../desk-kit/trade/handlingFlags';
import { VEHICLE_CLASSES, type VehicleClass } from '../../../desk-kit/trade/vehicles';
import { lowerCode } from '../../../desk-kit/words';
import type { Write } from '../../../desk-kit/write/useWrite';
import { Toggle } from '../Toggle';

export const NEW_RULE = {
  cityId: '',
  flag: 'FRAGILE' as HandlingFlag,
  /** Empty for a rule about vehicles. */
  otherFlag: '' as '' | HandlingFlag,
  separation: 'SEPARATE_VEHICLE' as NewHandlingRule['separation'],
  requiredCapability: '',
  blockedVehicleClasses: [] as VehicleClass[],
  reason: '',
};

const FLAGS = HANDLING_FLAGS.map((flag) => ({ value: flag, label: lowerCode(flag) }));
const OTHER_FLAGS = [{ value: '', label: 'None (vehicle rule)' } as const, ...FLAGS];
const SEPARATIONS = [
  { value: 'SEPARATE_VEHICLE', label: 'Separate vehicle' },
  { value: 'SEPARATE_PACKAGE', label: 'Separate package' },
] as const;
const VEHICLES = VEHICLE_CLASSES.map(({ value }) => value);
const BLOCKED = 'Not by these vehicles';

interface Props {
  of: Form<typeof NEW_RULE, object>;
  add: Write<unknown, void>;
}

export function HandlingRuleForm({ of: rule, add }: Props) {
  const { otherFlag, blockedVehicleClasses, reason } = rule.values;
  return (
    <SendForm of={add} tone="success" label="Add rule" ready={reason !== ''}>
      <Grid minColumnWidth={240} maxColumns={3} gap={2} style={styles.fields}>
        <Select label="Item handling" options={FLAGS} {...rule.choice('flag')} />
        <Select
          label="Kept apart from (pair rule)"
          options={OTHER_FLAGS}
          {...rule.choice('otherFlag')}
        />
        {otherFlag ? (
          <Select label="How" options={SEPARATIONS} {...rule.choice('separation')} />
        ) : (
          <TextInput
            label="Vehicle must have (equipment, e.g. COLD_BOX)"
            autoCapitalize="characters"
            {...rule.field('requiredCapability')}
          />
        )}
      </Grid>
      {!otherFlag && (
        <Stack gap={2}>
          <ThemedText variant="bodySmall" tone="muted">
            {BLOCKED}
          </ThemedText>
          <Toggle
            label={BLOCKED}
            items={VEHICLES}
            value={blockedVehicleClasses}
            onChange={(chosen) => rule.set({ blockedVehicleClasses: chosen })}
          />
        </Stack>
      )}
      <Grid minColumnWidth={240} maxColumns={2} gap={2} style={styles.fields}>
        <TextInput
          label="City id (whose City Manager approves)"
          autoCapitalize="none"
          {...rule.field('cityId')}
        />
        <TextInput label="Reason" {...rule.field('reason')} />
      </Grid>
    </SendForm>
  );
}

const styles = StyleSheet.create({
  // Keeps the fields on one line where a label needs two.
  fields: { alignItems: 'flex-end' },
});
