import { Card, Section, TextInput, ThemedText } from '@vemora/ui';
import {
  type RouteCity,
  setPudoDispatchSettings,
  setStationHandoverOverdue,
} from '../../../api/wardRoutes/wardRoutes';
import { whole } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { wardRoutes } from '../shared/wardRoutesRead';
import { type RouteTabProps, useRouteWrite } from '../useRouteWrite';

interface Props extends Pick<RouteTabProps, 'reason'> {
  of: RouteCity;
}

/** How long a delivery to a PUDO waits in a city before others hear of it. */
export const CityTimes = ({ open, ...props }: Props & { open: boolean }) => (
  <Card>
    <Section
      title={`${props.of.name}: when a delivery to PUDO is offered`}
      collapsible
      defaultOpen={open}
    >
      <Widening {...props} />
      <ThemedText variant="bodySmall" tone="muted">
        Which vehicle types carry delivery to PUDO, and how long each waits, is set in PUDO delivery
        control.
      </ThemedText>
      <Overdue {...props} />
    </Section>
  </Card>
);

function Widening({ of: { cityId, name, widenAfterMinutes }, reason }: Props) {
  const form = useForm(
    { minutes: String(widenAfterMinutes) },
    { of: { id: cityId, name }, kinds: { minutes: whole } },
  );
  const save = useRouteWrite({
    form,
    done: 'Times saved.',
    restsOn: asSeen(
      wardRoutes,
      ({ cities }) => cities.find((city) => city.cityId === cityId)?.widenAfterMinutes,
    ),
    send: (_, { still }) =>
      setPudoDispatchSettings(
        cityId,
        { widenAfterMinutes: form.toSend('minutes', 0), reason: reason.trimmed },
        still,
      ),
  });
  return (
    <SendForm of={save} label="Save times" variant="secondary" ready={reason.enough}>
      <TextInput
        label="Minutes before nearby routes are also offered it"
        {...form.field('minutes')}
      />
    </SendForm>
  );
}

function Overdue({ of: { cityId, name, stationHandoverOverdueMinutes }, reason }: Props) {
  const form = useForm(
    { overdue: String(stationHandoverOverdueMinutes ?? '') },
    { of: { id: cityId, name }, kinds: { overdue: whole } },
  );
  const save = useRouteWrite({
    form,
    done: 'Overdue time saved.',
    restsOn: asSeen(
      wardRoutes,
      ({ cities }) => cities.find((city) => city.cityId === cityId)?.stationHandoverOverdueMinutes,
    ),
    send: (_, { still }) =>
      setStationHandoverOverdue(
        cityId,
        { minutes: form.toSend('overdue', null), reason: reason.trimmed },
        still,
      ),
  });
  return (
    <SendForm of={save} label="Save overdue time" variant="secondary" ready={reason.enough}>
      <TextInput
        label="Minutes after pickup before an unreceived PUDO parcel alerts Operations (empty = no alert)"
        {...form.field('overdue')}
      />
    </SendForm>
  );
}
