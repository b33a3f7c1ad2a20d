import { Card, Section, TextInput, ThemedText } from '@vemora/ui';
import {
  type RouteCity,
  setPudoDispatchSettings,
  setStationHandoverOverdue,
} from '../../../api/wardRoutes/wardRoutes';
import { whole } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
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
        widenAfterMinutes: form.toSend('widen', 0),
        reason: reason.trimmed,
      }),
    done: 'Times saved.',
    result,
  });
  const saveOverdue = useRouteWrite({
    send: () =>
      setStationHandoverOverdue(cityId, {
        minutes: form.toSend('overdue', null),
        reason: reason.trimmed,
      }),
    done: 'Overdue time saved.',
    result,
  });
  return (
    <Card>
      <Section title={`${name}: when a delivery to PUDO is offered`} collapsible defaultOpen={open}>
        <SendForm
          of={saveWidening}
          label="Save times"
          variant="secondary"
          ready={reason.enough && form.canRead('widen')}
          onSend={async () => {
            if (await saveWidening.run()) form.saved('widen');
          }}
        >
          <TextInput
            label="Minutes before nearby routes are also offered it"
            {...form.field('widen')}
          />
        </SendForm>
        <ThemedText variant="bodySmall" tone="muted">
          Which vehicle types carry delivery to PUDO, and how long each waits, is set in PUDO
          delivery control.
        </ThemedText>
        <SendForm
          of={saveOverdue}
          label="Save overdue time"
          variant="secondary"
          ready={reason.enough && form.canRead('overdue')}
          onSend={async () => {
            if (await saveOverdue.run()) form.saved('overdue');
          }}
        >
          <TextInput
            label="Minutes after pickup before an unreceived PUDO parcel alerts Operations (empty = no alert)"
            {...form.field('overdue')}
          />
        </SendForm>
      </Section>
    </Card>
  );
}
