import { Badge, Button, Row, TextInput, ThemedText } from '@vemora/ui';
import { StyleSheet, View } from 'react-native';
import type {
  ClassEligibility,
  VehicleEligibilityRule,
} from '../../../api/stations/vehicleEligibility';
import { whole } from '../../../desk-kit/form/kinds';
import type { SentForm } from '../../../desk-kit/form/sentForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import type { WriteOutcome } from '../../../desk-kit/outcome/outcome';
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
  /** How its last change went. */
  told?: WriteOutcome;
}

/** Turns one vehicle class on or off for a kind of leg. */
export function ClassSetting({ of, cityId, disabled, onSave, told }: Props) {
  const { vehicleClass, enabled, offerDelayMinutes } = of;
  // A wait that was typed for one city says nothing of another.
  const form = useForm(
    { wait: String(offerDelayMinutes ?? 0) },
    { of: cityId, kinds: { wait: whole } },
  );
  const save = (turnedOn: boolean) =>
    onSave({ vehicleClass, enabled: turnedOn, offerDelayMinutes: form.read('wait') ?? 0 }, form);
  const isSaved = told?.tone === 'info';
  return (
    <Row wrap gap={2} align="flex-end">
      <View style={styles.state}>
        <Badge tone={enabled ? 'success' : 'neutral'}>{classLine(of, cityId)}</Badge>
        {/* Where there is room anyway: the next vehicle is pressed a moment later, and must not move. */}
        {isSaved && (
          <ThemedText variant="caption" aria-live="polite">
            {told.text}
          </ThemedText>
        )}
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
      {!isSaved && <Outcome of={{ outcome: told }} />}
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
