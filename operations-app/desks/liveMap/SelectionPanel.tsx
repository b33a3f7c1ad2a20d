import { Button, Card, Row, Section, ThemedText } from '@vemora/ui';
import type { ReactNode } from 'react';
import type { LiveMapAnswer } from '../../api/deliveryNetwork';
import { ModuleActions } from '../../desk-kit/ModuleActions';
import { useAppNavigation } from '../../desk-kit/navigation';
import { joined } from '../../desk-kit/words';
import { Outcome } from '../../desk-kit/write/Outcome';
import { useOutcomePlace } from '../../desk-kit/write/useWrite';
import { ReleaseRiderAction } from '../orders/shared/ReleaseRiderAction';
import { carrierOf, timeInState } from './MapLists';
import { partnerLocation, partnerName, reportAge } from './partners';
import type { MapEntity } from './shared/liveMapModel';

interface Props<Kind extends MapEntity['kind'] = MapEntity['kind']> {
  entity: MapEntity & { kind: Kind };
  of: LiveMapAnswer;
  /** The answer has only what the map shows, so whatever it lacks may be elsewhere. */
  isPart: boolean;
  onClose: () => void;
}

/** What is known of the selected thing, with the ways to the desks that can act on it. */
export function SelectionPanel({ entity, ...props }: Props) {
  switch (entity.kind) {
    case 'DELIVERY':
      return <Delivery entity={entity} {...props} />;
    case 'RIDER':
      return <Partner entity={{ kind: entity.kind, id: entity.id }} {...props} />;
    default:
      return <Pudo entity={{ kind: entity.kind, id: entity.id }} {...props} />;
  }
}

interface DetailsProps {
  title: string;
  lines: readonly string[];
  onClose: () => void;
  /** Where it leads. */
  children: ReactNode;
  /** What can be done right here. */
  actions?: ReactNode;
}

const Details = ({ title, lines, onClose, children, actions }: DetailsProps) => (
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
      {lines.map((line) => (
        <ThemedText key={line}>{line}</ThemedText>
      ))}
      <Row wrap gap={2}>
        {children}
      </Row>
      {actions}
    </Section>
  </Card>
);

function Delivery({ entity, of: answer, isPart, onClose }: Props<'DELIVERY'>) {
  const { linkTo } = useAppNavigation();
  const release = useOutcomePlace();
  const { id: groupId, orderId } = entity;
  const { generated_at, agents, deliveries } = answer;
  const delivery = deliveries.find((one) => one.fulfillment_group_id === groupId);
  const agentId = delivery?.rider_agent_id;
  const partner = agents.find(({ agent_id }) => agent_id === agentId);
  const gone = isPart ? 'not on this part of the map' : 'no longer active';
  return (
    <Details
      title={`Order ${orderId}`}
      lines={[
        delivery
          ? `Status: ${joined(delivery.state, `${timeInState(delivery, generated_at)} in this state`)}`
          : `Status: ${gone}`,
        `Merchant: ${delivery?.merchant_name || 'unknown'}${delivery?.pickup ? '' : ' (no location)'}`,
        `Delivery Partner: ${joined(
          delivery ? carrierOf(delivery) : 'unassigned',
          partner && partnerLocation(partner),
          partner && reportAge(partner, generated_at),
        )}`,
        `Drop-off: ${delivery?.dropoff ? 'on the map (approximate)' : 'no location'}`,
      ]}
      onClose={onClose}
      actions={
        <>
          {delivery?.state === 'RIDER_ASSIGNED' && delivery.rider_id && (
            <ModuleActions module="DISPATCH">
              <ReleaseRiderAction
                // Afresh for each partner: an open dialog must never come to speak of another one.
                key={`${groupId} ${delivery.rider_id}`}
                groupId={groupId}
                riderName={delivery.rider_name}
                tellAt={release}
              />
            </ModuleActions>
          )}
          <Outcome of={release} />
        </>
      }
    >
      <Button variant="secondary" size="sm" {...linkTo('OrderDesk', { orderId })}>
        Open in Order Desk
      </Button>
      <Button variant="secondary" size="sm" {...linkTo('OrderDetail', { orderId })}>
        Open order
      </Button>
      {agentId && (
        <Button variant="secondary" size="sm" {...linkTo('LiveMap', { focusAgentId: agentId })}>
          Select delivery partner
        </Button>
      )}
      <Button variant="secondary" size="sm" {...linkTo('Logistics', { groupId })}>
        Open in Logistics
      </Button>
    </Details>
  );
}

function Partner({ entity: { id }, of: { agents }, onClose }: Props<'RIDER'>) {
  const { linkTo } = useAppNavigation();
  const partner = agents.find(({ agent_id }) => agent_id === id);
  return (
    <Details
      title={partner ? partnerName(partner) : id}
      lines={[
        `Status: ${partner?.status || 'unknown'} · ${partner?.on_shift ? 'online' : 'offline'}`,
        `Location: ${partner ? partnerLocation(partner) : 'unknown'}`,
        `Active deliveries: ${partner?.active_deliveries ?? 0}`,
      ]}
      onClose={onClose}
    >
      <Button variant="secondary" size="sm" {...linkTo('Accounts')}>
        Open delivery partners (Accounts)
      </Button>
    </Details>
  );
}

function Pudo({ entity: { kind, id }, of: answer, onClose }: Props<'PUDO' | 'PUDO_TRANSFER'>) {
  const { linkTo } = useAppNavigation();
  const family = kind === 'PUDO' ? answer.pudo_stations : answer.pudos;
  const pudo = family.find((one) => one.id === id);
  return (
    <Details
      title={`PUDO: ${pudo?.name ?? id}`}
      lines={[`Status: ${pudo?.status || 'unknown'}`]}
      onClose={onClose}
    >
      <Button variant="secondary" size="sm" {...linkTo('Network')}>
        Open in Network
      </Button>
    </Details>
  );
}
