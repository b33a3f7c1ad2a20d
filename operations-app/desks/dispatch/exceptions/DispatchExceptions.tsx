import { useQuery } from '@tanstack/react-query';
import { Badge, Button, ListGroup, LoadingSkeleton, Row, ThemedText } from '@vemora/ui';
import type { DispatchException } from '../../../api/dispatch/dispatch';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import type { RowLink } from '../../../desk-kit/read/useQueue';
import { dispatchExceptions } from '../queries';
import { deliveryToOpen, exceptionLine, placeOnMap } from './exceptionWords';

interface Props {
  /** Opens a delivery beside the list. */
  linkToDelivery: (groupId: string) => RowLink;
}

/** Deliveries and delivery partners that need somebody's attention, each with the ways to deal with it. */
export const DispatchExceptions = ({ linkToDelivery }: Props) => (
  <DeskRead
    of={useQuery(dispatchExceptions)}
    afterFailure="goes, also offline"
    compact
    errorTitle="Couldn't load dispatch exceptions"
    skeleton={<LoadingSkeleton label="Loading exceptions" />}
    isEmpty={({ items }) => items.length === 0}
    empty={{ icon: 'check-circle', title: 'No dispatch exceptions in your cities.' }}
  >
    {({ items }) => (
      <ListGroup>
        {items.map((item) => (
          <Exception key={item.key} of={item} linkToDelivery={linkToDelivery} />
        ))}
      </ListGroup>
    )}
  </DeskRead>
);

function Exception({ of: exception, linkToDelivery }: Props & { of: DispatchException }) {
  const { linkTo } = useAppNavigation();
  const { title, severity, suggested_action, order_id: orderId } = exception;
  const groupId = deliveryToOpen(exception);
  const place = placeOnMap(exception);
  const isHigh = severity === 'HIGH';
  const { selected, ...delivery } = linkToDelivery(groupId ?? '');
  return (
    <ListEntry>
      <RecordLine
        title={title}
        mark={<Badge tone={isHigh ? 'alert' : 'neutral'}>{isHigh ? 'High' : 'Medium'}</Badge>}
        lines={[exceptionLine(exception)]}
      >
        <ThemedText variant="bodySmall">{`Suggested next step: ${suggested_action}`}</ThemedText>
      </RecordLine>
      <Row wrap gap={2}>
        {groupId && (
          <Button variant="secondary" size="sm" {...delivery}>
            Open in dispatch
          </Button>
        )}
        {orderId && (
          <Button variant="secondary" size="sm" {...linkTo('OrderDesk', { orderId })}>
            Open order
          </Button>
        )}
        {place && (
          <Button variant="secondary" size="sm" {...linkTo('LiveMap', place)}>
            Open on map
          </Button>
        )}
      </Row>
    </ListEntry>
  );
}
