import {
  Button,
  Card,
  Row,
  Section,
  SendOnEnter,
  TextInput,
  type TextInputProps,
  ThemedText,
} from '@vemora/ui';
import { StyleSheet, View } from 'react-native';
import {
  type RouteCity,
  setPudoDispatchSettings,
  setStationHandoverOverdue,
} from '../../../api/pudoRoutes';
import { whole } from '../../../desk-kit/form/kinds';
import { useForm } from '../../../desk-kit/form/useForm';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { type RouteTabProps, useRouteWrite } from '../useRouteWrite';

interface Props extends Pick<RouteTabProps, 'reason' | 'result'> {
  of: RouteCity;
  /** Whether its fields show at once. */
  open: boolean;
}

/** How long a delivery to a PUDO waits in a city before others hear of it. */
export function CityTimes({ of: city, open, reason, result }: Props) {
  const { cityId, name, widenAfterMinutes, stationHandoverOverdueMinutes } = city;
  const form = useForm(
    { widen: String(widenAfterMinutes), overdue: String(stationHandoverOverdueMinutes ?? '') },
    { of: cityId, kinds: { widen: whole, overdue: whole } },
  );
  const saveWidening = useRouteWrite({
    send: () =>
      setPudoDispatchSettings(cityId, {
        widenAfterMinutes: form.read('widen', 0),
        reason: reason.trimmed,
      }),
    done: 'Times saved.',
    result,
  });
  const saveOverdue = useRouteWrite({
    send: () =>
      setStationHandoverOverdue(cityId, {
        minutes: form.read('overdue', null),
        reason: reason.trimmed,
      }),
    done: 'Overdue time saved.',
    result,
  });
  return (
    <Card>
      <Section title={`${name}: when a delivery to PUDO is offered`} collapsible defaultOpen={open}>
        <Minutes
          label="Minutes before nearby routes are also offered it"
          {...form.field('widen')}
          button="Save times"
          ready={reason.enough && form.canRead('widen')}
          save={saveWidening}
        />
        <ThemedText variant="bodySmall" tone="muted">
          Which vehicle types carry delivery to PUDO, and how long each waits, is set in PUDO
          delivery control.
        </ThemedText>
        <Minutes
          label="Minutes after pickup before an unreceived PUDO parcel alerts Operations (empty = no alert)"
          {...form.field('overdue')}
          button="Save overdue time"
          ready={reason.enough && form.canRead('overdue')}
          save={saveOverdue}
        />
      </Section>
    </Card>
  );
}

interface MinutesProps extends TextInputProps {
  button: string;
  ready: boolean;
  save: ReturnType<typeof useRouteWrite<unknown>>;
}

/** One number, with its button beside it. */
function Minutes({ button, ready, save, ...field }: MinutesProps) {
  const held = !ready || save.busy;
  return (
    <SendOnEnter onSend={held ? undefined : save.run}>
      <Row gap={2} align="flex-end">
        <View style={styles.field}>
          <TextInput {...field} />
        </View>
        <Button variant="secondary" disabled={held} onPress={() => save.run()}>
          {button}
        </Button>
      </Row>
      <Outcome of={save} />
    </SendOnEnter>
  );
}

const styles = StyleSheet.create({ field: { flex: 1, minWidth: 0 } });
