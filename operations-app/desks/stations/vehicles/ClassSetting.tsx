import { Badge, Button, Row, TextInput } from '@vemora/ui';
import { StyleSheet, View } from 'react-native';
import type {
  ClassEligibility,
  VehicleEligibilityRule,
} from '../../../api/stations/vehicleEligibility';
import { whole } from '../../../desk-kit/form/kinds';
import type { SentForm } from '../../../desk-kit/form/sentForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { classLine } from './eligibilityWords';

export type ClassChange = Pick<
  VehicleEligibilityRule,
  'vehicleClass' | 'enabled' | 'offerDelayMinutes'
>;

interface Props {
  of: ClassEligibility;
  cityId: string;
  disabled: boolean;
  onSave: (change: ClassChange, form: SentForm) => unknown;
}

/** Turns one vehicle class on or off for a kind of leg. */
export function ClassSetting({ of, cityId, disabled, onSave }: Props) {
  const { vehicleClass, enabled, offerDelayMinutes } = of;
  // A wait that was typed for one city says nothing of another.
  const form = useForm(
    { wait: String(offerDelayMinutes ?? 0) },
    { of: cityId, kinds: { wait: whole } },
  );
  const save = (turnedOn: boolean) =>
    onSave({ vehicleClass, enabled: turnedOn, offerDelayMinutes: form.read('wait') ?? 0 }, form);
  return (
    <Row wrap gap={2} align="flex-end">
      <View style={styles.state}>
        <Badge tone={enabled ? 'success' : 'neutral'}>{classLine(of, cityId)}</Badge>
      </View>
      <Row gap={2} align="flex-end" style={styles.controls}>
        <View style={styles.wait}>
          <TextInput label="Wait (min)" {...form.field('wait')} />
        </View>
        <Row gap={2}>
          {[true, false].map((turnsOn) => (
            <Button
              key={String(turnsOn)}
              variant="secondary"
              size="sm"
              disabled={disabled || !form.readable}
              onPress={() => save(turnsOn)}
            >
              {turnsOn ? 'Enable' : 'Disable'}
            </Button>
          ))}
        </Row>
      </Row>
    </Row>
  );
}

const styles = StyleSheet.create({
  // Its badge stands level with the buttons. On a phone even the shortest has a line of its own.
  state: {
    flexShrink: 1,
    minWidth: 90,
    minHeight: 44,
    justifyContent: 'center',
    alignItems: 'flex-start',
  },
  // Also on a line of their own they stand below those of the other classes.
  controls: { marginLeft: 'auto' },
  wait: { width: 76 },
});
