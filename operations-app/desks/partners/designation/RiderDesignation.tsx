import { useQuery } from '@tanstack/react-query';
import { Card, Section, Select, ThemedText } from '@vemora/ui';
import {
  type RiderServiceScope,
  setRiderServiceScope,
  verifyRiderCapacity,
} from '../../../api/partners/partners';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import { useReason } from '../../../desk-kit/decide/useReason';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { intercityRoutes } from '../../../desk-kit/read/intercityRoutes';
import { useRead } from '../../../desk-kit/read/useRead';
import { isMissing } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { riderServiceScope } from '../queries';
import { pairOf } from './cityPairs';
import { RouteChoices } from './RouteChoices';
import { useReplacement } from './useReplacement';

const SCOPES = [
  { value: 'INTRACITY', label: 'Intracity (inside one city)' },
  { value: 'INTERCITY', label: 'Intercity (between cities)' },
] as const;

/** Whether a delivery partner works inside a city or between cities, and on which routes. */
export const RiderDesignation = ({ riderId }: { riderId: string }) => (
  <Card>
    <DeskRead
      of={useRead(riderServiceScope(riderId))}
      compact
      errorTitle="Could not load delivery settings."
    >
      {(data) => <Designation riderId={riderId} data={data} />}
    </DeskRead>
  </Card>
);

const capacityLine = ({ capacityKg, capacityL, capacityVerified }: RiderServiceScope): string => {
  const confirmed = capacityVerified
    ? 'confirmed'
    : 'not confirmed yet (they cannot accept parcels until it is)';
  return isMissing(capacityKg) || isMissing(capacityL)
    ? 'The partner has not recorded their vehicle capacity yet.'
    : `Vehicle capacity given by the partner: ${capacityKg} kg, ${capacityL} L · ${confirmed}`;
};

function Designation({ riderId, data }: { riderId: string; data: RiderServiceScope }) {
  const catalogue = useQuery({ ...intercityRoutes, retry: false });
  const { form, touched, reason, save } = useReplacement({
    of: riderId,
    read: riderServiceScope(riderId),
    see: ({ serviceScope, routes }: RiderServiceScope) => ({
      serviceScope: serviceScope ?? 'INTRACITY',
      routes: routes.map(pairOf),
    }),
    data,
    send: ({ serviceScope, routes }, why, still) =>
      setRiderServiceScope(
        riderId,
        {
          serviceScope,
          routes: serviceScope === 'INTRACITY' ? [] : routes,
          reason: why,
        },
        still,
      ),
    done: 'Designation saved.',
    failed: 'The designation was not saved.',
    refresh: [['rider-service-scope', riderId]],
  });
  const capacityReason = useReason(3, riderId);
  const confirm = useWrite({
    form: capacityReason,
    restsOn: asSeen(riderServiceScope(riderId), ({ capacityKg, capacityL, capacityVerified }) => ({
      capacityKg,
      capacityL,
      capacityVerified,
    })),
    send: (_, { still }) => verifyRiderCapacity(riderId, capacityReason.trimmed, still),
    done: 'Vehicle capacity confirmed.',
    failed: 'The capacity was not confirmed.',
    refresh: [['rider-service-scope', riderId]],
  });
  const { capacityKg, capacityL, capacityVerified } = data;
  return (
    <Section title="Work designation">
      <Select label="Designated for" options={SCOPES} {...form.choice('serviceScope')} />
      <ThemedText variant="bodySmall" tone="muted">
        {capacityLine(data)}
      </ThemedText>
      {!isMissing(capacityKg) && !isMissing(capacityL) && !capacityVerified && (
        <SendForm
          of={confirm}
          label="Confirm vehicle capacity"
          variant="secondary"
          ready={capacityReason.enough && !save.busy}
        >
          <ReasonField of={capacityReason} label="Reason for confirming capacity" />
        </SendForm>
      )}
      {form.values.serviceScope !== 'INTRACITY' && (
        <>
          <RouteChoices
            {...form.choice('routes')}
            stored={data.routes}
            catalogue={catalogue}
            words={{
              none: 'No routes yet. An intercity partner with no route is offered nothing. Only routes Vemora supports can be assigned.',
              choose: 'Choose a supported route',
              add: 'Add route',
            }}
          />
          <ThemedText variant="bodySmall" tone="muted">
            A route is one direction. Add the return direction as its own route.
          </ThemedText>
        </>
      )}
      <SendForm
        of={save}
        label="Save designation"
        ready={reason.enough && touched && !confirm.busy}
      >
        <ReasonField of={reason} label="Reason (recorded)" />
      </SendForm>
    </Section>
  );
}
