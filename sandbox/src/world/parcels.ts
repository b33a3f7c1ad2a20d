import type { Parcel } from '../../../operations-app/api/orders/orderWorkspace';
import type { DeliveryPartnerId } from '../data/marketplace';
import { refuse } from '../refusal';
import { carriedBy, type Order } from './orders';

/** A parcel with the order, and the merchant's part of it, that it belongs to. */
export interface OrderParcel {
  order: Order;
  line: Order['lines'][number];
  parcel: Parcel;
}

const parcelsOf = (order: Order): OrderParcel[] =>
  order.lines.flatMap((line) => (line.parcel ? [{ order, line, parcel: line.parcel }] : []));

export const allParcels = ({ orders }: { orders: Order[] }): OrderParcel[] =>
  orders.flatMap(parcelsOf);

export const parcelIn = (world: { orders: Order[] }, groupId: string): OrderParcel =>
  allParcels(world).find(({ parcel }) => parcel.fulfillment_group_id === groupId) ??
  refuse(404, 'This parcel does not exist.');

/** The parcels of an order that travel in one vehicle: those that stand alike with the same person. */
export const vehicleLoadOf = ({ order, parcel }: OrderParcel): OrderParcel[] =>
  parcelsOf(order).filter(
    (other) => other.parcel.state === parcel.state && other.parcel.rider?.id === parcel.rider?.id,
  );

/** Gives a parcel, and all that travels with it, to a delivery partner; or takes it from theirs. */
export function giveParcelTo(
  riderId: DeliveryPartnerId | null,
  given: OrderParcel,
  entry: Omit<Order['timeline'][number], 'at'>,
) {
  const { order } = given;
  const at = new Date().toISOString();
  const state = riderId ? 'RIDER_ASSIGNED' : 'AWAITING_RIDER_ASSIGNMENT';
  if (given.parcel.rider) order.formerRiders.push(given.parcel.rider.id);
  for (const { line, parcel } of vehicleLoadOf(given)) {
    const rider = riderId && carriedBy(riderId);
    Object.assign(parcel, { state, state_entered_at: at, rider });
    line.line_state = state;
  }
  Object.assign(order.order, { state, state_entered_at: at });
  order.timeline.unshift({ at, ...entry });
}
