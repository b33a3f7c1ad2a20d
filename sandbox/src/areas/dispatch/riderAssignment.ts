/*
 * Lists the riders who could carry a delivery, assigns one, and holds assignments that break a
 * rule until a second worker confirms them. A direct assignment and a confirmed one end in the
 * same call that hands over the parcel. Requests are kept per fulfillment group in a map that
 * lives as long as the sandbox, together with the rider and the state they were made for. Each
 * write compares the time at which the delivery entered its state, so a choice made on an older
 * view is refused.
 */
import type { Context } from 'hono';
import type {
  AssignmentCandidate,
  AssignmentCandidates,
  AssignmentConflict,
  RiderReassignment,
} from '../../../../operations-app/api/dispatch/riderAssignment';
import { type Area, type Asking, bodyOf } from '../../area';
import { MERCHANTS } from '../../data/marketplace';
import { demandReason } from '../../demandReason';
import { refuse } from '../../refusal';
import { fleetIn, type Rider, roadMetres } from '../../world/fleet';
import { giveParcelTo, type OrderParcel, parcelIn, vehicleLoadOf } from '../../world/parcels';
import type { Person } from '../../world/people';
import { SecondConfirmations } from '../../world/secondConfirmations';
import type { World } from '../../world/world';

const MOST_PICKUPS = 2;
const NOT_AVAILABLE = 'This delivery partner cannot take deliveries here now.';

const pickupOf = ({ line }: OrderParcel) => MERCHANTS[line.merchant.id].at;

/** The rules that an assignment would break. */
function conflictsOf(rider: Rider, delivery: OrderParcel, world: World): AssignmentConflict[] {
  // The distance runs from the rider's first open pickup to this one. Without an open pickup it is
  // 0, so an idle rider does not break the distance rule.
  const { firstPickupRadiusM } = world.secondPickup;
  const [first] = rider.toPickUp;
  const apart = first ? roadMetres(pickupOf(first), pickupOf(delivery)) : 0;
  // The order is a ranking: the candidate list shows the first broken rule as its reason, while a
  // refusal and a request carry all of them. With two pickups held and the first 2400 m away,
  // beyond the radius, the list shows "Holds 2 pickups already" and the refusal adds "2.4 km".
  const rules: [broken: boolean, code: string, message: string][] = [
    [
      delivery.order.formerRiders.includes(rider.id),
      'EXCLUDED_FROM_ORDER',
      'Was taken off this order before',
    ],
    [
      rider.toPickUp.length >= MOST_PICKUPS,
      'HOLDS_PICKUPS',
      `Holds ${rider.toPickUp.length} pickups already`,
    ],
    [
      apart > firstPickupRadiusM,
      'SECOND_PICKUP_TOO_FAR',
      `Their first pickup is ${(apart / 1000).toFixed(1)} km away`,
    ],
    [rider.location !== 'CURRENT', 'LOCATION_NOT_CURRENT', 'Their position is not current'],
  ];
  return rules.flatMap(([broken, code, message]) => (broken ? [{ code, message }] : []));
}

/** The requests for one delivery, and what the open one would do. */
interface Override {
  requests: SecondConfirmations;
  /** With the time at which the delivery had entered its state. */
  asked?: { rider: Rider; stateEnteredAt: string };
}

/** Who carries a delivery, and the assignments against a rule that a second worker confirms. */
export const riderAssignment: Area = (app, world) => {
  const overrides = new Map<string, Override>();

  // Stores the entry on first use, also when it is just read, so that all later calls for the
  // group share one object and see its changes.
  const overrideOf = ({ parcel: { fulfillment_group_id } }: OrderParcel): Override => {
    const override = overrides.get(fulfillment_group_id) ?? { requests: new SecondConfirmations() };
    overrides.set(fulfillment_group_id, override);
    return override;
  };

  // Leaves out whoever carries the parcel now, so a reassignment to the same rider is refused like
  // one to a rider off shift.
  const onShiftFor = ({ order, parcel }: OrderParcel) =>
    fleetIn(world).filter(
      ({ id, city, isOnShift }) => isOnShift && city === order.cityId && id !== parcel.rider?.id,
    );

  const assign = (rider: Rider, delivery: OrderParcel, by: Person, detail: string) =>
    giveParcelTo(rider.id, delivery, { event: `${rider.name} assigned`, actor: by.name, detail });

  function askToAssign(rider: Rider, delivery: OrderParcel, by: Person, reason: string) {
    const override = overrideOf(delivery);
    const warnings = conflictsOf(rider, delivery, world).map(({ message }) => message);
    const answer = override.requests.ask(by, {
      kind: 'RIDER_ASSIGNMENT_OVERRIDE',
      reason,
      details: { delivery_partner: rider.name, warnings },
    });
    // Written after the request has been accepted: if ask throws, the stored rider still belongs
    // to the earlier request.
    override.asked = { rider, stateEnteredAt: delivery.parcel.state_entered_at };
    return answer;
  }

  app.get('/operations/fulfillment-groups/:id/candidates', (c) => {
    const delivery = parcelIn(world, c.req.param('id'));
    const { state, state_entered_at, rider } = delivery.parcel;
    const candidates = onShiftFor(delivery).map((one): AssignmentCandidate => {
      const [conflict] = conflictsOf(one, delivery, world);
      return {
        rider_id: one.id,
        name: one.name,
        vehicle_type: one.vehicle,
        road_distance_m: one.at && roadMetres(one.at, pickupOf(delivery)),
        location_state: one.location,
        holds_pickups: one.toPickUp.length,
        excluded_from_order: delivery.order.formerRiders.includes(one.id),
        not_suggested_because: conflict?.message,
      };
    });
    // A rider without a position sorts last: 900, none, 300 becomes 300, 900, none.
    // Number.MAX_VALUE is used because two of them subtract to 0, where two infinities would give
    // NaN and upset the sort.
    const distance = ({ road_distance_m }: AssignmentCandidate) =>
      road_distance_m ?? Number.MAX_VALUE;
    candidates.sort((one, other) => distance(one) - distance(other));
    return c.json<AssignmentCandidates>({
      state,
      state_entered_at,
      current_rider_id: rider?.id ?? null,
      vehicle_load_groups: vehicleLoadOf(delivery).length,
      suggested: candidates.filter((one) => !one.not_suggested_because),
      others: candidates.filter((one) => one.not_suggested_because),
    });
  });

  // Makes the handler for both first assignment and reassignment; they differ in the state the
  // delivery must be in. The checks run from stale view to missing reason to unavailable rider,
  // and nothing is changed before all have passed.
  const assignFrom = (state: string) => async (c: Context<Asking, '/:id'>) => {
    const delivery = parcelIn(world, c.req.param('id'));
    const sent = await bodyOf<RiderReassignment>(c);
    const { riderId, reasonCode, note = '', acknowledgeConflicts, releaseReasonCode } = sent;
    const { parcel } = delivery;
    if (parcel.state !== state || parcel.state_entered_at !== sent.expectedStateEnteredAt) {
      return refuse(409, 'This delivery has changed. Look at it again before you choose.');
    }
    // The code OTHER explains nothing by itself, so it needs a note that is more than blanks. If
    // somebody carries the parcel already, a reason for releasing them is needed too.
    const explained = reasonCode && (reasonCode !== 'OTHER' || note.trim());
    if (!explained || (parcel.rider && !releaseReasonCode)) return refuse(400, 'Say why.');
    const rider = onShiftFor(delivery).find(({ id }) => id === riderId);
    if (!rider) return refuse(409, NOT_AVAILABLE);

    const conflicts = conflictsOf(rider, delivery, world);
    if (conflicts.length) {
      if (!acknowledgeConflicts) {
        return refuse(409, 'This delivery partner should not get the order.', { conflicts });
      }
      // The note is demanded whatever the reason code is, because it becomes the reason of the
      // request and later the detail of the assignment.
      demandReason(note);
      return c.json(askToAssign(rider, delivery, c.var.person, note));
    }
    assign(rider, delivery, c.var.person, note);
    return c.json({});
  };
  app.post(
    '/operations/fulfillment-groups/:id/assign-rider',
    assignFrom('AWAITING_RIDER_ASSIGNMENT'),
  );
  app.post('/operations/fulfillment-groups/:id/reassign-rider', assignFrom('RIDER_ASSIGNED'));

  app.get('/operations/fulfillment-groups/:id/override', (c) =>
    c.json(overrideOf(parcelIn(world, c.req.param('id'))).requests.trail()),
  );

  app.post('/operations/fulfillment-groups/:id/confirm-override', async (c) => {
    const { expectedApprovalId } = await bodyOf<{ expectedApprovalId: string }>(c);
    const delivery = parcelIn(world, c.req.param('id'));
    const { requests, asked } = overrideOf(delivery);
    // Both checks come before the confirmation, so a request that can no longer be carried out is
    // not used up by the attempt.
    if (asked && asked.stateEnteredAt !== delivery.parcel.state_entered_at) {
      return refuse(409, 'The delivery has changed since. Reject this request and choose again.');
    }
    // Suspended since, for one.
    if (asked && !onShiftFor(delivery).some(({ id }) => id === asked.rider.id)) {
      return refuse(409, NOT_AVAILABLE);
    }
    // Must stay ahead of the assignment: when it throws, as for the worker who made the request,
    // the parcel stays where it is.
    const request = requests.confirm(c.var.person, expectedApprovalId);
    if (asked) assign(asked.rider, delivery, c.var.person, request.reason);
    return c.json(request);
  });

  app.post('/operations/fulfillment-groups/:id/reject-override', async (c) => {
    const { note, expectedApprovalId } = await bodyOf<{
      note: string;
      expectedApprovalId: string;
    }>(c);
    const { requests } = overrideOf(parcelIn(world, c.req.param('id')));
    return c.json(requests.reject(c.var.person, note, expectedApprovalId));
  });

  // Opens one request at the start, so that there is something to confirm or reject in a new
  // sandbox. It calls the helper directly, past the checks of the endpoint, and is left out if the
  // rider is not in the fleet.
  const busy = fleetIn(world).find(({ id }) => id === 'rider-3');
  const waiting = parcelIn(world, 'group-1043-1');
  if (busy) askToAssign(busy, waiting, world.people['city-manager'], 'She knows the way there');
};
