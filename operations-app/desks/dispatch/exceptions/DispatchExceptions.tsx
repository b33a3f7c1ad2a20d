/*
 * Lists the dispatch exceptions, each with a severity badge, a suggested next step and buttons to
 * the places where it can be dealt with. The list is read here, and every item goes to
 * `Exception`, which derives its targets through `deliveryToOpen` and `placeOnMap`. A button
 * appears only if its target exists, so an exception may have three of them or none. The link to a
 * delivery comes from the caller, while the order and the map are reached by app navigation.
 */
import { Badge, Button, LoadingSkeleton, Row, ThemedText } from '@vemora/ui';
import type { DispatchException } from '../../../api/dispatch/dispatch';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import type { RowLink } from '../../../desk-kit/read/useQueue';
import { useRead } from '../../../desk-kit/read/useRead';
import { dispatchExceptions } from '../queries';
import { deliveryToOpen, exceptionLine, placeOnMap } from './exceptionWords';

interface Props {
  /** Opens a delivery beside the list. */
  linkToDelivery: (groupId: string) => RowLink;
}

/** Deliveries and delivery partners that need somebody's attention, each with the ways to deal with it. */
export const DispatchExceptions = ({ linkToDelivery }: Props) => (
  <DeskRead
    of={useRead(dispatchExceptions)}
    compact
    errorTitle="Couldn't load dispatch exceptions"
    skeleton={<LoadingSkeleton label="Loading exceptions" />}
  >
    {({ items }) => (
      <RecordList
        of={items}
        rowKey="key"
        empty={{ icon: 'check-circle', title: 'No dispatch exceptions in your cities.' }}
      >
        {(item) => <Exception of={item} linkToDelivery={linkToDelivery} />}
      </RecordList>
    )}
  </DeskRead>
);

function Exception({ of: exception, linkToDelivery }: Props & { of: DispatchException }) {
  const { linkTo } = useAppNavigation();
  const { title, severity, suggested_action, order_id: orderId } = exception;
  // Undefined for a failed delivery even if it has a group id, so that entry offers its order or
  // the map but not the dispatch desk.
  const groupId = deliveryToOpen(exception);
  // With both an agent and an order known, the map focuses on the agent.
  const place = placeOnMap(exception);
  // Two badges cover all severities: whatever isn't `HIGH` reads "Medium".
  const isHigh = severity === 'HIGH';
  // The link is built even without a group id, but then goes unused because its button is left
  // out. `selected` is taken off so that the spread below doesn't pass it to the button.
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
