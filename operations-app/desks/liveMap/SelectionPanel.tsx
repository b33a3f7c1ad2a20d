import { Button, Card, formatTime, Row, Section, ThemedText } from '@vemora/ui';
import type { ReactNode } from 'react';
import type { LiveMapAnswer } from '../../api/liveMap/liveMap';
import { ModuleActions } from '../../desk-kit/ModuleActions';
import { useAppNavigation } from '../../desk-kit/navigation';
import { NamedRecord } from '../../desk-kit/outcome/NamedRecord';
import { usePlace } from '../../desk-kit/place/usePlace';
import { useLast } from '../../desk-kit/read/useLast';
import { joined } from '../../desk-kit/words';
import { ReleaseRiderAction } from '../orders/shared/ReleaseRiderAction';
import { carrierOf, timeInState } from './deliveries';
import { deliveryIn, isOnMap, partnerIn, pudoIn } from './onMap';
import { partnerLocation, partnerName, reportAge } from './partners';
import type { MapEntity } from './shared/liveMapModel';
import type { liveMap } from './shared/liveMapRead';
import { NO_SELECTION } from './useMapSelection';

interface Props<Kind extends MapEntity['kind'] = MapEntity['kind']> {
  entity: MapEntity & { kind: Kind };
  of: LiveMapAnswer;
  /** Where that comes from. */
  read: ReturnType<typeof liveMap>;
  /** It isn't read now: this is what was last known. */
  isOutdated: boolean;
  onClose: () => void;
}

interface PanelProps extends Omit<Props, 'isOutdated'> {
  /** The answer has only what the map shows, so whatever it lacks may be elsewhere. */
  isPart: boolean;
}

/** What is known of the selected thing, with the ways to the desks that can act on it. */
export function SelectionPanel({ entity, of: answer, read, isPart, onClose }: PanelProps) {
  const isHere = isOnMap(entity, answer);
  const seen = useLast(isHere ? answer : undefined);
  const isOutdated = isPart && !isHere && seen !== undefined;
  const props = { of: isOutdated ? seen : answer, read, isOutdated, onClose };
  switch (entity.kind) {
    case 'DELIVERY':
      return <Delivery entity={entity} {...props} />;
    case 'RIDER':
      return <Partner entity={{ kind: entity.kind, id: entity.id }} {...props} />;
    default:
      return <Pudo entity={{ kind: entity.kind, id: entity.id }} {...props} />;
  }
}

interface DetailsProps extends Pick<Props, 'of' | 'isOutdated' | 'onClose'> {
  title: string;
  lines: readonly string[];
  /** Where it leads. */
  children: ReactNode;
  /** What can be done right here. */
  actions?: ReactNode;
}

const Details = ({
  of: { generated_at },
  isOutdated,
  title,
  lines,
  onClose,
  children,
  actions,
}: DetailsProps) => (
  <Card>
    <Section
      title={title}
      actions={
        <Button
          variant="secondary"
          size="sm"
          accessibilityLabel="Close selection"
          onPress={onClose}
        >
          ×
        </Button>
      }
    >
      {isOutdated && (
        <ThemedText tone="muted">
          {`Not on this part of the map. As it was at ${formatTime(generated_at)}:`}
        </ThemedText>
      )}
      {lines.map((line) => (
        <ThemedText key={line}>{line}</ThemedText>
      ))}
      <Row wrap gap={2}>
        {children}
      </Row>
      <NamedRecord name={title}>{actions}</NamedRecord>
    </Section>
  </Card>
);

function Delivery({ entity, read, ...panel }: Props<'DELIVERY'>) {
  const { linkTo } = useAppNavigation();
  const map = usePlace('LiveMap');
  const { id: groupId, orderId } = entity;
  const { generated_at } = panel.of;
  const delivery = deliveryIn(panel.of, groupId);
  const agentId = delivery?.rider_agent_id;
  const partner = agentId ? partnerIn(panel.of, agentId) : undefined;
  return (
    <Details
      {...panel}
      title={`Order ${orderId}`}
      lines={[
        delivery
          ? `Status: ${joined(delivery.state, `${timeInState(delivery, generated_at)} in this state`)}`
          : 'Status: no longer active',
        `Merchant: ${delivery?.merchant_name || 'unknown'}${delivery?.pickup ? '' : ' (no location)'}`,
        `Delivery Partner: ${joined(
          delivery ? carrierOf(delivery) : 'unassigned',
          partner && partnerLocation(partner),
          partner && reportAge(partner, generated_at),
        )}`,
        `Drop-off: ${delivery?.dropoff ? 'on the map (approximate)' : 'no location'}`,
      ]}
      actions={
        !panel.isOutdated &&
        delivery?.state === 'RIDER_ASSIGNED' &&
        delivery.rider_id && (
          <ModuleActions module="DISPATCH">
            <ReleaseRiderAction
              groupId={groupId}
              riderName={delivery.rider_name}
              read={read}
              carrier={(answer) => {
                const now = deliveryIn(answer, groupId);
                return (
                  now && {
                    state: now.state,
                    delivery_partner: now.rider_name,
                    rider_id: now.rider_id,
                  }
                );
              }}
            />
          </ModuleActions>
        )
      }
    >
      <Button variant="secondary" size="sm" {...linkTo('OrderDesk', { orderId })}>
        Open in Order Desk
      </Button>
      <Button variant="secondary" size="sm" {...linkTo('OrderDetail', { orderId })}>
        Open order
      </Button>
      {agentId && (
        // Opened inside this map, so that going back doesn't leave it.
        <Button
          variant="secondary"
          size="sm"
          {...map.linkTo({ ...NO_SELECTION, focusAgentId: agentId })}
        >
          Select delivery partner
        </Button>
      )}
      <Button variant="secondary" size="sm" {...linkTo('Logistics', { groupId })}>
        Open in Logistics
      </Button>
    </Details>
  );
}

function Partner({ entity: { id }, ...panel }: Props<'RIDER'>) {
  const { linkOnTop } = useAppNavigation();
  const partner = partnerIn(panel.of, id);
  return (
    <Details
      {...panel}
      title={partner ? partnerName(partner) : id}
      lines={[
        `Status: ${partner?.status || 'unknown'} · ${partner?.on_shift ? 'online' : 'offline'}`,
        `Location: ${partner ? partnerLocation(partner) : 'unknown'}`,
        `Active deliveries: ${partner?.active_deliveries ?? 0}`,
      ]}
    >
      <Button variant="secondary" size="sm" {...linkOnTop('Accounts')}>
        Open delivery partners (Accounts)
      </Button>
    </Details>
  );
}

function Pudo({ entity, ...panel }: Props<'PUDO' | 'PUDO_TRANSFER'>) {
  const { linkOnTop } = useAppNavigation();
  const pudo = pudoIn(panel.of, entity);
  return (
    <Details
      {...panel}
      title={`PUDO: ${pudo?.name ?? entity.id}`}
      lines={[`Status: ${pudo?.status || 'unknown'}`]}
    >
      <Button variant="secondary" size="sm" {...linkOnTop('Network')}>
        Open in Network
      </Button>
    </Details>
  );
}
