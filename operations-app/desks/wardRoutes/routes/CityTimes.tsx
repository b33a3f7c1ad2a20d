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
export function CityTimes({ open, ...props }: Props & { open: boolean }) {
  // Out here, they keep what was typed while the section is closed.
  const widening = useWidening(props);
  const overdue = useOverdue(props);
  const shared = { variant: 'secondary', ready: props.reason.enough } as const;
  return (
    <Card>
      <Section
        title={`${props.of.name}: when a delivery to PUDO is offered`}
        collapsible
        defaultOpen={open}
      >
        <SendForm of={widening.save} label="Save times" {...shared}>
          <TextInput
            label="Minutes before nearby routes are also offered it"
            {...widening.form.field('minutes')}
          />
        </SendForm>
        <ThemedText variant="bodySmall" tone="muted">
          Which vehicle types carry delivery to PUDO, and how long each waits, is set in PUDO
          delivery control.
        </ThemedText>
        <SendForm of={overdue.save} label="Save overdue time" {...shared}>
          <TextInput
            label="Minutes after pickup before an unreceived PUDO parcel alerts Operations (empty = no alert)"
            {...overdue.form.field('overdue')}
          />
        </SendForm>
      </Section>
    </Card>
  );
}

function useWidening({ of: { cityId, name, widenAfterMinutes }, reason }: Props) {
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
  return { form, save };
}

function useOverdue({ of: { cityId, name, stationHandoverOverdueMinutes }, reason }: Props) {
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
  return { form, save };
}
