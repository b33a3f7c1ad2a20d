import { formatDateTime } from '@vemora/ui';
import type { DispatchBoardRow } from '../../../api/dispatch/dispatch';
import { joined, lastEight, since } from '../../../desk-kit/words';
import { gpsWords } from '../gpsWords';

type Row = DispatchBoardRow;

/** "ORDER-12 · Mama Rose Kitchen" */
export const deliveryTitle = ({ order_id, merchant }: Row): string =>
  joined(lastEight(order_id), merchant.name);

function assignedProgress(row: Row, readAt: number): string {
  const { rider_assigned_at, pickup_deadline_at, rider_arrived_at } = row;
  if (!rider_arrived_at) {
    return joined(
      rider_assigned_at ? `assigned ${since(rider_assigned_at, readAt)} ago` : 'assigned',
      pickup_deadline_at && `pickup by ${formatDateTime(pickup_deadline_at)}`,
    );
  }
  const verified = row.rider_arrival_verified ? 'GPS verified' : 'not GPS verified';
  return joined(
    `delivery partner at merchant since ${formatDateTime(rider_arrived_at)} (${verified})`,
    row.merchant_ready_at ? 'merchant ready' : 'merchant not ready',
  );
}

/**
 * How far a delivery has come.
 * @param readAt When the board was read; ages count from then.
 */
export function progressWords(row: Row, readAt: number): string {
  const inState = since(row.state_entered_at, readAt);
  switch (row.state) {
    case 'AWAITING_RIDER_ASSIGNMENT':
      return `waiting ${inState}`;
    case 'RIDER_ASSIGNED':
      return assignedProgress(row, readAt);
    case 'PICKED_UP':
      return joined('picked up', inState);
    default:
      return joined('out for delivery', inState);
  }
}

/** From where to where a delivery goes, how far it is, and with whom. */
export function deliveryLine(row: Row, readAt: number): string {
  const { merchant, delivery_area, rider, shared_vehicle_load } = row;
  const from = merchant.area || 'Merchant area unknown';
  return joined(
    `${from} → ${delivery_area || 'delivery area unknown'}`,
    progressWords(row, readAt),
    rider && `delivery partner ${rider.name || rider.id} (${gpsWords(rider.location_state)})`,
    shared_vehicle_load && 'shared vehicle load',
  );
}

/** For a delivery that has left the merchant. */
export const pickedUpWords = ({ rider }: Row): string =>
  `Picked up — the delivery partner can no longer be changed here. Delivery Partner ${
    rider?.name || '—'
  } · ${rider ? gpsWords(rider.location_state) : 'GPS —'}.`;
