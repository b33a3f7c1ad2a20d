import { useQuery } from '@tanstack/react-query';
import { Card, InlineAlert, Section, Select } from '@vemora/ui';
import { type PudoDesignation, setPudoDesignation } from '../../../api/partners/partners';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { intercityRoutes } from '../../../desk-kit/read/intercityRoutes';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { useRead } from '../../../desk-kit/read/useRead';
import { pudoScopeLabel } from '../../../desk-kit/trade/collectionPoints';
import { designationMessage } from '../../../desk-kit/trade/partners';
import { pudoDesignation } from '../queries';
import { pairOf } from './cityPairs';
import { RouteChoices } from './RouteChoices';
import { useReplacement } from './useReplacement';

const SCOPES = [
  { value: 'INTRACITY', label: 'Intracity (parcels inside its city)' },
  { value: 'INTERCITY', label: 'Intercity (parcels between cities)' },
  { value: 'BOTH', label: 'Both' },
] as const;

/** Whether a transfer point handles parcels of its city, between cities, or both. */
export function PudoIntercity({ nodeId }: { nodeId: string }) {
  const read = useRead(pudoDesignation(nodeId));
  return (
    <Card>
      <DeskRead of={read} compact errorTitle="Could not load routes.">
        {(data) => <Designation nodeId={nodeId} data={data} settled={isSettled(read)} />}
      </DeskRead>
    </Card>
  );
}

const requestLine = ({ scope, note }: NonNullable<PudoDesignation['request']>): string =>
  `The partner asks to be ${pudoScopeLabel(scope)}${note ? `: ${note}` : ''}. The request is answered when the designation is applied.`;

interface DesignationProps {
  nodeId: string;
  data: PudoDesignation;
  /** It isn't being read again. */
  settled: boolean;
}

function Designation({ nodeId, data, settled }: DesignationProps) {
  const catalogue = useQuery({ ...intercityRoutes, retry: false });
  const { form, touched, reason, save } = useReplacement({
    of: nodeId,
    read: pudoDesignation(nodeId),
    // Saving also answers the partner's request, which must be the one that was read.
    see: ({ scope, routes, request }: PudoDesignation) => ({
      scope: scope ?? 'INTRACITY',
      routes: routes.map(pairOf),
      request: request ?? null,
    }),
    data,
    send: ({ scope, routes }, why, still) =>
      setPudoDesignation(
        nodeId,
        {
          scope,
          routes: scope === 'INTRACITY' ? [] : routes,
          reason: why,
        },
        still,
      ),
    done: designationMessage,
    failed: 'The designation was not saved.',
    refresh: [['pudo-designation', nodeId], 'intercity-routes'],
  });
  const isIntercity = form.values.scope !== 'INTRACITY';
  return (
    <Section title="PUDO designation">
      {data.request && <InlineAlert tone="alert">{requestLine(data.request)}</InlineAlert>}
      <Select label="Designated for" options={SCOPES} {...form.choice('scope')} />
      {isIntercity && (
        <RouteChoices
          {...form.choice('routes')}
          stored={data.routes}
          catalogue={catalogue}
          fits={(route) => [route.originCityId, route.destinationCityId].includes(data.cityId)}
          words={{
            none: 'No routes assigned. An intercity PUDO with no route handles no intercity parcels.',
            choose: 'Supported route',
            add: 'Assign route',
          }}
        />
      )}
      <SendForm
        of={save}
        label="Submit designation"
        ready={
          reason.enough &&
          settled &&
          (!isIntercity || isSettled(catalogue)) &&
          (touched || !!data.request)
        }
      >
        <ReasonField of={reason} label="Reason (recorded)" />
      </SendForm>
    </Section>
  );
}
