/*
 * Divides a parcel over several vehicles and follows each part, called a leg. The plans live in
 * one map from the parcel's group id to its legs, filled from seed data at the start, and the
 * handlers change the legs in place. A failed leg opens a SPLIT_PLAN case in the shared `cases`,
 * and the case is completed when the last failed leg of that parcel has been resolved. The state
 * of the whole is never stored but worked out from the legs on each read.
 */
import type { Hono } from 'hono';
import type {
  NewSplitPlan,
  SplitLeg,
  SplitLegResolution,
  SplitPlan,
} from '../../../../operations-app/api/logistics/logistics';
import { agentIn } from '../../agentIn';
import { type Asking, bodyOf } from '../../area';
import { SPLIT_LEGS } from '../../data/logistics';
import { demandReason } from '../../demandReason';
import { refuse } from '../../refusal';
import type { LogisticsCases } from '../../world/logisticsCases';
import type { Order } from '../../world/orders';
import { type OrderParcel, parcelIn } from '../../world/parcels';

const WITH_MERCHANT = ['AWAITING_RIDER_ASSIGNMENT', 'RIDER_ASSIGNED'];
/**
 * Leg statuses after which a leg can no longer be reported as failed.
 */
const DONE = ['ARRIVED', 'COMPLETED'];

/**
 * An order line may hold retail items, food items or both; a missing list counts as empty.
 */
const itemsOf = ({ line }: OrderParcel): SplitPlan['items'] =>
  [...(line.retail_items ?? []), ...(line.food_items ?? [])].map(({ id, name, quantity }) => ({
    order_line_item_id: id,
    name,
    quantity,
  }));

/**
 * Derives the vehicle from the agent's id for seeded legs: 'agent-7' gives 'vehicle-7'.
 */
const vehicleOf = (agentId: string) => agentId.replace('agent', 'vehicle');

/**
 * The order of the tests matters. Fewer than two legs is no split, whatever their state. One
 * failed leg outweighs the rest, so a leg that arrived beside one that failed gives
 * ACTION_REQUIRED; COMPLETE needs all legs to be done.
 */
function rollupOf(legs: SplitLeg[]): string {
  if (legs.length < 2) return 'NOT_SPLIT';
  if (legs.some(({ failed }) => failed)) return 'ACTION_REQUIRED';
  return legs.every(({ status }) => DONE.includes(status)) ? 'COMPLETE' : 'IN_PROGRESS';
}

/** Parcels that are too much for one vehicle. */
export function splitParcels(app: Hono<Asking>, world: { orders: Order[] }, cases: LogisticsCases) {
  const plans = new Map<string, SplitLeg[]>();
  for (const [groupId, legs] of Object.entries(SPLIT_LEGS)) {
    const items = itemsOf(parcelIn(world, groupId));
    // In the seed data `item` is a position in the parcel's items, and the slice turns it into a
    // list with that one item, or an empty list if the position does not exist. Leg ids count from
    // 1, while `parallel_index` counts from 0.
    plans.set(
      groupId,
      legs.map(({ item, ...leg }, index) => ({
        ...leg,
        leg_id: `${groupId}-leg-${index + 1}`,
        parallel_index: index,
        items: items.slice(item, item + 1),
        vehicle_id: vehicleOf(leg.agent_id ?? ''),
        custody: { holder_type: leg.customer_confirmed ? 'CUSTOMER' : 'DELIVERY_PARTNER' },
      })),
    );
  }

  // Searches all plans, since a request names only the leg, and gives the group id as well because
  // the cases are kept by parcel.
  function legIn(legId: string): [groupId: string, leg: SplitLeg] {
    for (const [groupId, legs] of plans) {
      const leg = legs.find(({ leg_id }) => leg_id === legId);
      if (leg) return [groupId, leg];
    }
    return refuse(404, 'This leg does not exist.');
  }

  app.get('/operations/logistics/groups/:id/split-plan', (c) => {
    const parcel = parcelIn(world, c.req.param('id'));
    // A parcel without a plan is no error: it has no legs and is reported as NOT_SPLIT, with its
    // items ready for planning.
    const legs = plans.get(c.req.param('id')) ?? [];
    return c.json<SplitPlan>({
      parent: {
        order_id: parcel.order.order.order_id,
        state: parcel.parcel.state,
        pin_confirmed: parcel.parcel.state === 'CUSTOMER_CONFIRMED',
      },
      rollup: rollupOf(legs),
      legs,
      items: itemsOf(parcel),
    });
  });

  app.post('/operations/logistics/groups/:id/split-plan', async (c) => {
    const { legs = [], ...sent } = await bodyOf<NewSplitPlan>(c);
    demandReason(sent.reason);
    const groupId = c.req.param('id');
    const parcel = parcelIn(world, groupId);
    if (plans.has(groupId)) return refuse(409, 'This parcel is split already.');
    if (!WITH_MERCHANT.includes(parcel.parcel.state)) {
      return refuse(409, 'Only a parcel that the merchant still has can be split.');
    }
    const items = itemsOf(parcel);
    if (legs.some((leg) => !leg.items.length)) return refuse(400, 'Every vehicle needs an item.');
    // Each ordered item must be planned in full, summed over all legs. Of 3 ordered, 2 on one
    // vehicle and 1 on another pass, while 2 and 2 are refused as 4 planned.
    for (const { order_line_item_id: id, name, quantity } of items) {
      const planned = legs
        .flatMap((leg) => leg.items)
        .filter(({ orderLineItemId }) => orderLineItemId === id)
        .reduce((sum, item) => sum + item.quantity, 0);
      if (planned !== quantity) {
        return refuse(400, `${name}: ${quantity} were ordered, ${planned} are planned.`);
      }
    }
    // All legs are built before the plan is stored, so a refusal for one of them leaves the parcel
    // unsplit.
    const planned = legs.map((leg, index) => ({
      leg_id: `${groupId}-leg-${index + 1}`,
      parallel_index: index,
      items: leg.items.map(({ orderLineItemId, quantity }) => ({
        quantity,
        name: items.find((item) => item.order_line_item_id === orderLineItemId)?.name ?? '',
      })),
      status: 'ASSIGNED',
      failed: false,
      agent_id: agentIn(leg.agentId),
      vehicle_id: leg.vehicleId || refuse(400, 'Every leg needs a vehicle.'),
      custody: { holder_type: 'MERCHANT' },
      customer_confirmed: false,
    }));
    plans.set(groupId, planned);
    return c.json({});
  });

  app.post('/operations/logistics/split-legs/:id/failed', async (c) => {
    const reason = demandReason((await bodyOf<{ reason: string }>(c)).reason);
    const [groupId, leg] = legIn(c.req.param('id'));
    if (DONE.includes(leg.status)) return refuse(409, 'This leg has arrived.');
    leg.failed = true;
    // Further failed legs of the same parcel join the case that is already waiting, whose reason
    // stays that of the first failure.
    if (!cases.waitingFor(groupId, 'SPLIT_PLAN')) {
      const about = { kind: 'SPLIT_PLAN', status: 'ACTION_REQUIRED', reason };
      cases.open(parcelIn(world, groupId), about, c.var.person);
    }
    return c.json({});
  });

  app.post('/operations/logistics/split-legs/:id/resolve', async (c) => {
    const sent = (await bodyOf<SplitLegResolution>(c)) as SplitLegResolution;
    demandReason(sent.reason);
    const [groupId, leg] = legIn(c.req.param('id'));
    if (!leg.failed) return refuse(409, 'This leg is on its way again.');
    if (sent.action === 'REASSIGN') {
      // Once the parcel has left the merchant, another agent can collect it there only if it has
      // come back, so the desk must confirm that.
      if (leg.custody.holder_type !== 'MERCHANT' && !sent.custodyReturnedToMerchant) {
        return refuse(409, 'The parcel was collected: say how the merchant got it back.');
      }
      // The new agent starts afresh, with the leg ASSIGNED and the goods at the merchant. Any
      // action other than REASSIGN leaves agent, vehicle and custody as they are.
      Object.assign(leg, {
        agent_id: agentIn(sent.agentId),
        vehicle_id: sent.vehicleId,
        status: 'ASSIGNED',
        custody: { holder_type: 'MERCHANT' },
      });
    }
    // The mark must be cleared before the check below, which would otherwise still count this leg
    // as failed.
    leg.failed = false;
    const waiting = cases.waitingFor(groupId, 'SPLIT_PLAN');
    // With two failed legs, resolving the first leaves the case open, and resolving the second
    // completes it.
    if (waiting && !plans.get(groupId)?.some(({ failed }) => failed)) {
      cases.change(waiting, 'LEGS_ON_THEIR_WAY', c.var.person, { status: 'COMPLETED' });
    }
    return c.json({});
  });
}
