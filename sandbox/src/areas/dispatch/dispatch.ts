/*
 * Gives dispatch workers a board of deliveries, the riders, a list of troubles and the rule for
 * second pickups. Deliveries and riders are read from the shared world at each request and
 * narrowed to the area of the person, then turned into rows. Troubles are worked out in one place
 * and feed the warnings on the board, the metrics and the exceptions alike, so these agree with
 * each other. Only the rule can be changed here; it is written back to the world, while its
 * history stays in this area.
 */
import type {
  DispatchBoard,
  DispatchBoardRow,
  DispatchException,
  DispatchMetrics,
  DispatchRider,
  SecondPickupRule,
  SecondPickupRuleChange,
} from '../../../../operations-app/api/dispatch/dispatch';
import { minutesAgo, timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import {
  ARRIVALS,
  MINUTES_TO_PICKUP,
  SECOND_PICKUP_DEFAULTS,
  TROUBLES,
  type TroubleCode,
} from '../../data/dispatch';
import { MERCHANTS } from '../../data/marketplace';
import { CITIES } from '../../data/places';
import { demandReason } from '../../demandReason';
import { refuse } from '../../refusal';
import { ageOf, troublesOf } from '../../world/deliveryTroubles';
import { agentIdOf, fleetIn, isOnTheWay, jobsOf, type Rider } from '../../world/fleet';
import { inAreaOf } from '../../world/orders';
import { allParcels, type OrderParcel, vehicleLoadOf } from '../../world/parcels';
import type { Person } from '../../world/people';

const ROW_LIMIT = 50;
const MOST_JOBS = 3;
/**
 * In metres, as the upper bound for both distances of the second pickup rule.
 */
const FURTHEST_PICKUP = 20_000;

/**
 * Decides which rows belong to a tab. ASSIGNED and PICKUP share one state and differ only in
 * whether the rider has arrived, so a parcel is never in both.
 */
const TABS: Record<string, (row: DispatchBoardRow) => boolean> = {
  UNASSIGNED: ({ state }) => state === 'AWAITING_RIDER_ASSIGNMENT',
  ASSIGNED: ({ state, rider_arrived_at }) => state === 'RIDER_ASSIGNED' && !rider_arrived_at,
  PICKUP: ({ state, rider_arrived_at }) => state === 'RIDER_ASSIGNED' && !!rider_arrived_at,
  DELIVERY: isOnTheWay,
};

/**
 * In minutes, with the start included and the end left out. A wait of exactly 10 minutes falls
 * into the second group, and none is counted twice.
 */
const AGES: [label: string, from: number, to: number][] = [
  ['under 10 min', 0, 10],
  ['10-30 min', 10, 30],
  ['over 30 min', 30, Number.POSITIVE_INFINITY],
];

/**
 * The order matters. Being off shift outweighs any job, and a rider with one parcel on the way and
 * another to pick up counts as delivering.
 */
function statusOf({ isOnShift, toPickUp, onTheWay }: Rider): DispatchRider['status'] {
  if (!isOnShift) return 'OFF_SHIFT';
  if (onTheWay.length) return 'DELIVERING';
  return toPickUp.length ? 'HEADING_TO_PICKUP' : 'AVAILABLE';
}

/**
 * Whether a rider can take more depends on the shift and the number of jobs, not on the status: a
 * rider delivering two parcels may take a third, but not a fourth. Without a position there is no
 * time of its last update either.
 */
const riderRow = (rider: Rider): DispatchRider => ({
  rider_id: rider.id,
  agent_id: agentIdOf(rider.id),
  name: rider.name,
  vehicle_type: rider.vehicle,
  status: statusOf(rider),
  city: CITIES[rider.city].name,
  location_state: rider.location,
  location_updated_at: rider.at && timeAgo(rider.positionMinutesAgo),
  current_jobs: jobsOf(rider).map(({ parcel }) => parcel.fulfillment_group_id),
  can_take_more: rider.isOnShift && jobsOf(rider).length < MOST_JOBS,
  position: rider.at,
});

/**
 * Expects finished rider rows, as it counts by their status. Waits of 4, 10 and 35 minutes put one
 * delivery in each age group, with the oldest at 2,100,000 ms and the average at 980,000 ms. A
 * delivery with several troubles counts under each of them.
 */
function metricsOf(deliveries: OrderParcel[], riders: DispatchRider[]): DispatchMetrics {
  const waits = deliveries
    .filter(({ parcel }) => parcel.state === 'AWAITING_RIDER_ASSIGNMENT')
    .map(({ parcel }) => ageOf(parcel));
  const having = (code: TroubleCode) =>
    deliveries.filter((delivery) => troublesOf(delivery).includes(code)).length;
  const onShift = riders.filter(({ status }) => status !== 'OFF_SHIFT');
  const sum = waits.reduce((total, wait) => total + wait, 0);
  // With nobody waiting, the oldest and the average are null. Math.max of nothing would give
  // -Infinity, and the division would give NaN.
  return {
    waiting_for_rider: waits.length,
    riders_available: onShift.filter(({ status }) => status === 'AVAILABLE').length,
    riders_on_jobs: onShift.filter(({ status }) => status !== 'AVAILABLE').length,
    pickup_overdue: having('PICKUP_OVERDUE'),
    no_rider_accepted: having('NO_RIDER_ACCEPTED'),
    delivery_failed: having('DELIVERY_FAILED'),
    riders_with_location_not_current: onShift.filter(
      ({ location_state }) => location_state !== 'CURRENT',
    ).length,
    oldest_waiting_ms: waits.length ? Math.max(...waits) : null,
    average_waiting_ms: waits.length ? sum / waits.length : null,
    age_buckets: AGES.map(([label, from, to]) => ({
      label,
      count: waits.filter((wait) => wait >= from * 60_000 && wait < to * 60_000).length,
    })),
  };
}

function exceptionOf(code: TroubleCode, { order, line, parcel }: OrderParcel): DispatchException {
  // The warning text is for the board, so it is taken out before the rest is spread into the
  // exception.
  const { warning, ...trouble } = TROUBLES[code];
  // The key joins code and parcel, so two troubles of one parcel stay apart and keep their keys
  // between requests.
  return {
    ...trouble,
    key: `${code}-${parcel.fulfillment_group_id}`,
    kind: code,
    detail: `${line.merchant.name}, order ${order.order.order_number}`,
    since: parcel.state_entered_at,
    fulfillment_group_id: parcel.fulfillment_group_id,
    order_id: order.order.order_id,
    agent_id: parcel.rider ? agentIdOf(parcel.rider.id) : null,
  };
}

/**
 * The counterpart for a rider without a position. No parcel is involved, so the key uses the rider
 * and the fields about orders are null.
 */
function withoutPosition({ id, name }: Rider): DispatchException {
  const { warning, ...trouble } = TROUBLES.NO_POSITION;
  return {
    ...trouble,
    key: `NO_POSITION-${id}`,
    kind: 'NO_POSITION',
    detail: name,
    since: null,
    fulfillment_group_id: null,
    order_id: null,
    agent_id: agentIdOf(id),
  };
}

/** The deliveries and delivery partners that the Dispatch workers watch. */
export const dispatch: Area = (app, world) => {
  // The minutes are turned into fixed moments once, at set-up. Doing this at each request would
  // keep every arrival equally recent.
  const arrivals = new Map(
    Object.entries(ARRIVALS).map(([groupId, { minutesAgo: minutes, verified }]) => [
      groupId,
      { at: minutesAgo(minutes), verified },
    ]),
  );
  const history: SecondPickupRule['history'] = [];

  const deliveriesFor = (person: Person) =>
    allParcels(world).filter(({ order }) => inAreaOf(person)(order));
  // The area check reads a cityId, so the city of the rider is passed under that name.
  const ridersFor = (person: Person) =>
    fleetIn(world).filter(({ city }) => inAreaOf(person)({ cityId: city }));

  // Builds a board row from parcel, order line and merchant. The time the state was entered is the
  // time of assignment only while the state is RIDER_ASSIGNED, so the assignment time, the pickup
  // deadline and the arrival are left empty in any other state.
  const rowOf = (delivery: OrderParcel): DispatchBoardRow => {
    const { order, line, parcel } = delivery;
    const { fulfillment_group_id, state, state_entered_at, rider } = parcel;
    const { ward, at } = MERCHANTS[line.merchant.id];
    const assignedAt = Date.parse(state_entered_at);
    const isAssigned = state === 'RIDER_ASSIGNED';
    const arrival = arrivals.get(fulfillment_group_id);
    // Whoever had arrived before the parcel was given to somebody else counts no longer.
    const here = isAssigned && arrival && arrival.at >= assignedAt ? arrival : undefined;
    return {
      fulfillment_group_id,
      order_id: order.order.order_id,
      merchant: { name: line.merchant.name, area: ward },
      delivery_area: order.customer.delivery_ward ?? null,
      state,
      state_entered_at,
      rider_assigned_at: isAssigned ? state_entered_at : null,
      pickup_deadline_at: isAssigned
        ? new Date(assignedAt + MINUTES_TO_PICKUP * 60_000).toISOString()
        : null,
      rider_arrived_at: here ? new Date(here.at).toISOString() : null,
      rider_arrival_verified: here?.verified ?? false,
      merchant_ready_at: line.ready_at ?? null,
      rider: rider
        ? { id: rider.id, name: rider.name ?? null, location_state: rider.location_state }
        : null,
      shared_vehicle_load: vehicleLoadOf(delivery).length > 1,
      warnings: troublesOf(delivery).map((code) => ({ code, message: TROUBLES[code].warning })),
      pickup: at,
    };
  };

  app.get('/operations/dispatch/board', (c) => {
    const deliveries = deliveriesFor(c.var.person);
    const belongs = TABS[c.req.query('tab') ?? ''] ?? refuse(400, 'The board has no such tab.');
    // Rows are built before filtering, because the tabs look at the arrival that rowOf works out.
    const rows = deliveries.map(rowOf).filter(belongs);
    // Longest in their state first, so the limit cuts off the most recent rows. Comparing as text
    // works for ISO timestamps of the same form.
    rows.sort((one, other) => one.state_entered_at.localeCompare(other.state_entered_at));
    // The metrics cover all deliveries of the area, not just those in the chosen tab or within the
    // limit.
    return c.json<DispatchBoard>({
      rows: rows.slice(0, ROW_LIMIT),
      metrics: metricsOf(deliveries, ridersFor(c.var.person).map(riderRow)),
      capped_at: ROW_LIMIT,
    });
  });

  app.get('/operations/dispatch/riders', (c) =>
    c.json({ riders: ridersFor(c.var.person).map(riderRow) }),
  );

  // One item for each trouble of each delivery, followed by the riders without a position. A
  // delivery with two troubles appears twice.
  app.get('/operations/dispatch/exceptions', (c) =>
    c.json({
      items: [
        ...deliveriesFor(c.var.person).flatMap((delivery) =>
          troublesOf(delivery).map((code) => exceptionOf(code, delivery)),
        ),
        ...ridersFor(c.var.person)
          .filter(({ at }) => !at)
          .map(withoutPosition),
      ],
    }),
  );

  app.get('/operations/dispatch/second-pickup-rule', (c) =>
    c.json<SecondPickupRule>({
      rule: world.secondPickup,
      maxMeters: FURTHEST_PICKUP,
      defaults: SECOND_PICKUP_DEFAULTS,
      history,
    }),
  );

  app.put('/operations/dispatch/second-pickup-rule', async (c) => {
    const { reason = '', ...sent } = await bodyOf<SecondPickupRuleChange>(c);
    // Distances left out become 0, which lies below the allowed range and is refused.
    const { firstPickupRadiusM = 0, routeCorridorM = 0 } = sent;
    const isAllowed = (metres: number) => metres >= 1 && metres <= FURTHEST_PICKUP;
    if (!isAllowed(firstPickupRadiusM) || !isAllowed(routeCorridorM)) {
      return refuse(400, `Both distances must lie between 1 and ${FURTHEST_PICKUP} m.`);
    }
    demandReason(reason, 5);
    // The rule is replaced as a whole on the shared world, so whatever reads it from there next
    // gets both new distances together.
    world.secondPickup = { firstPickupRadiusM, routeCorridorM };
    // Newest first. The values are copied, so each entry keeps the distances that were set at that
    // time.
    history.unshift({ ...world.secondPickup, reason, effectiveFrom: new Date().toISOString() });
    return c.json({});
  });
};
