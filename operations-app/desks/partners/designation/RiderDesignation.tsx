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
import { Outcome } from '../../../desk-kit/outcome/Outcome';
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
  const { value, touched, change, reason, save } = useReplacement({
    of: riderId,
    read: riderServiceScope(riderId),
    see: ({ serviceScope, routes }: RiderServiceScope) => ({
      serviceScope,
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
  const capacityReason = useReason(3);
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
  // Only one of the two is on its way at a time. Each is told at its own button.
  const busy = save.busy || confirm.busy;
  return (
    <Section title="Work designation">
      <Select
        label="Designated for"
        options={SCOPES}
        value={value.serviceScope}
        disabled={save.busy}
        onValueChange={(serviceScope) => change({ serviceScope })}
      />
      <ThemedText variant="bodySmall" tone="muted">
        {capacityLine(data)}
      </ThemedText>
      {!isMissing(capacityKg) && !isMissing(capacityL) && !capacityVerified && (
        <SendForm
          of={{ busy, form: capacityReason }}
          label="Confirm vehicle capacity"
          variant="secondary"
          ready={capacityReason.enough}
          onSend={() => confirm.run()}
        >
          <ReasonField of={capacityReason} label="Reason for confirming capacity" />
        </SendForm>
      )}
      <Outcome of={confirm} />
      {value.serviceScope !== 'INTRACITY' && (
        <>
          <RouteChoices
            value={value.routes}
            onChange={(routes) => change({ routes })}
            stored={data.routes}
            catalogue={catalogue}
            disabled={save.busy}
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
        of={{ ...save, busy }}
        label="Save designation"
        ready={reason.enough && touched}
        onSend={() => save.run()}
      >
        <ReasonField of={reason} label="Reason (recorded)" />
      </SendForm>
    </Section>
  );
}
