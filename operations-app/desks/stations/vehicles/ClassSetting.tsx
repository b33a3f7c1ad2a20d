import { Badge, Button, Row, TextInput } from '@vemora/ui';
import { StyleSheet, View } from 'react-native';
import type {
  ClassEligibility,
  VehicleEligibilityRule,
} from '../../../api/stations/vehicleEligibility';
import type { Reason } from '../../../desk-kit/decide/useReason';
import { whole } from '../../../desk-kit/form/kinds';
import { useForm } from '../../../desk-kit/form/useForm';
import { useActionsHeld } from '../../../desk-kit/ModuleActions';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import type { Write } from '../../../desk-kit/write/useWrite';
import { classLine } from './eligibilityWords';

export type RuleChange = Omit<VehicleEligibilityRule, 'reason'>;

export const ruleId = ({
  cityId,
  legKind,
  vehicleClass,
}: Pick<RuleChange, 'cityId' | 'legKind' | 'vehicleClass'>) =>
  [cityId, legKind, vehicleClass].join(' ');

interface Props {
  of: ClassEligibility;
  legKind: string;
  /** Empty for the national defaults. */
  cityId: string;
  reason: Reason;
  /** One for all vehicles. */
  save: Write<unknown, RuleChange>;
}

/** Turns one vehicle class on or off for a kind of leg. */
export function ClassSetting({ of, legKind, cityId, reason, save }: Props) {
  const held = useActionsHeld();
  const { vehicleClass, enabled, offerDelayMinutes } = of;
  // A wait that was typed for one city says nothing of another.
  const form = useForm(
    { wait: String(offerDelayMinutes ?? 0) },
    { of: cityId, kinds: { wait: whole } },
  );
  // The reason stays, for the next vehicle.
  const { busy, run } = save.with({ form });
  const rule = { cityId: cityId || null, legKind, vehicleClass };
  return (
    <>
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
                disabled={held || busy || !reason.enough || !form.readable}
                onPress={() =>
                  run({
                    ...rule,
                    enabled: turnsOn,
                    offerDelayMinutes: form.toSend('wait', 0),
                  })
                }
              >
                {turnsOn ? 'Enable' : 'Disable'}
              </Button>
            ))}
          </Row>
        </Row>
      </Row>
      <Outcome of={save} about={ruleId(rule)} />
    </>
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
