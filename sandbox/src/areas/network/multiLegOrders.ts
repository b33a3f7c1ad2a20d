/*
 * Describes the journeys of parcels that pass through collection points, as a chain of legs from
 * merchant to customer. The route comes from a fixed table, while the order, the state and the
 * rider are read from the world on each request. Groups outside the area of the person who asks
 * are left out before any legs are built.
 */
import type { MultiLegGroup } from '../../../../operations-app/api/network/multiLegOrders';
import type { Area } from '../../area';
import { COLLECTION_POINTS, type CollectionPointId } from '../../data/collectionPoints';
import { CUSTOMERS, type CustomerId, MERCHANTS } from '../../data/marketplace';
import { agentIdOf } from '../../world/fleet';
import { inAreaOf } from '../../world/orders';
import { parcelIn } from '../../world/parcels';

/** The parcels that change vehicles on their way, with where. */
const CHANGING: Record<string, CollectionPointId[]> = {
  'group-1014-1': ['pudo-110'],
  'group-1041-1': ['pudo-110', 'pudo-101'],
  'group-1043-1': ['pudo-110'],
};
/**
 * Fees go by the position of the leg. One collection point means two legs, 4500 + 3000 = 7500; two
 * points mean three legs, 10000 in all.
 */
const FEES = [4500, 3000, 2500];

/** Orders that several delivery partners carry, one after the other. */
export const multiLegOrders: Area = (app, world) => {
  const groupOf = ([groupId, points]: [string, CollectionPointId[]]): MultiLegGroup => {
    const { order, line, parcel } = parcelIn(world, groupId);
    // There is one stop more than there are legs, since each leg joins two neighbouring stops. Two
    // collection points give four stops and three legs.
    const stops = [
      MERCHANTS[line.merchant.id].name,
      ...points.map((id) => COLLECTION_POINTS[id].operator),
      `${CUSTOMERS[order.customer.id as CustomerId].ward}, customer`,
    ];
    const legs = stops.slice(1).map((to, index) => {
      // The parcel knows one rider, who is shown on the first leg. The later legs therefore stay
      // PENDING without an agent.
      const rider = index === 0 && parcel.rider;
      return {
        leg_id: `${groupId}-leg-${index + 1}`,
        sequence_number: index + 1,
        from: stops[index] ?? '',
        to,
        is_final: index === points.length,
        agent_id: rider ? agentIdOf(rider.id) : null,
        fee: String(FEES[index] ?? 0),
        status: rider ? 'IN_PROGRESS' : 'PENDING',
      };
    });
    return {
      fulfillment_group_id: groupId,
      order_id: order.order.order_id,
      state: parcel.state,
      total_fee: String(legs.reduce((sum, { fee }) => sum + Number(fee), 0)),
      legs,
    };
  };

  app.get('/operations/network/multi-leg-orders', (c) =>
    c.json(
      Object.entries(CHANGING)
        .filter(([groupId]) => inAreaOf(c.var.person)(parcelIn(world, groupId).order))
        .map(groupOf),
    ),
  );
};
