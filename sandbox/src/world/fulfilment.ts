/*
 * Works out what staff see of an order's fulfilment from the order, the pickup deferrals, the
 * seeded dispatch data and the clock; nothing is stored here. States are first mapped to stages,
 * and the stage of each part picks its timer. The timers give the deadlines, the overdue ones
 * become problems, and both together give the priority. Parcel, merchant and journey details come
 * largely from timeline events and the times at which states began, and fulfilmentOf puts it all
 * into one record.
 */
import type {
  FulfilmentFinance,
  FulfilmentParcel,
  FulfilmentPart,
  FulfilmentPriority,
  FulfilmentProblem,
  FulfilmentRecord,
} from '../../../operations-app/api/fulfilment/fulfilment';
import { minutesAgo } from '../ago';
import { ARRIVALS, HANDOVER_EXCEPTIONS, MINUTES_TO_PICKUP } from '../data/dispatch';
import { STAGE_OF, TIMERS } from '../data/fulfilment';
import { isOnTheWay } from './fleet';
import type { Order } from './orders';

type Line = Order['lines'][number];
/** The times that a pickup was given besides its own, by parcel. The newest is the last. */
export type Deferrals = ReadonlyMap<string, FulfilmentParcel['deferrals']>;

const SOON = 10;
const MINUTE = 60_000;

/**
 * Gives UTC in one ISO form, so results can be compared and sorted as text; negative minutes go
 * back.
 */
const later = (at: string, minutes: number): string =>
  new Date(Date.parse(at) + minutes * MINUTE).toISOString();
const isOver = (at: string) => Date.parse(at) < Date.now();

const isPaid = ({ payments }: Order) => payments.some(({ state }) => state === 'PAID');

/**
 * The state may be that of a parcel or line instead of the order's. An unpaid NEW becomes
 * AWAITING_PAYMENT, and a state missing from STAGE_OF counts as DELIVERED, so a new state must be
 * entered there or its orders look finished.
 */
export function stageOf(order: Order, state = order.order.state): string {
  if (state === 'NEW' && !isPaid(order)) return 'AWAITING_PAYMENT';
  return STAGE_OF[state] ?? 'DELIVERED';
}

export const isFinished = (order: Order): boolean =>
  ['DELIVERED', 'COLLECTED', 'CANCELLED'].includes(stageOf(order));

/**
 * A parcel's state, once there is one, goes before its line's.
 */
const partStage = (order: Order, { parcel, line_state }: Line) =>
  stageOf(order, parcel?.state ?? line_state);

/** What is due next for each part; the parts of one order can be late in different ways. */
function timersOf(order: Order, deferrals: Deferrals) {
  return order.lines.flatMap((line) => {
    const stage = partStage(order, line);
    const timer = TIMERS[stage];
    // Stages without a timer have nothing due, so they add no deadline and no problem.
    if (!timer) return [];
    const since = line.parcel?.state_entered_at ?? order.order.state_entered_at;
    // The newest deferral replaces the usual deadline, but only while the part awaits pickup;
    // otherwise this is false or undefined and the timer decides, counted from the start of the
    // state.
    const moreTime =
      stage === 'AWAITING_PICKUP' &&
      deferrals.get(line.parcel?.fulfillment_group_id ?? '')?.at(-1)?.new_deadline_at;
    const at = moreTime || later(since, timer.minutes);
    return [{ ...timer, line, since, at, overdue: isOver(at) }];
  });
}

export function problemsOf(order: Order, deferrals: Deferrals): FulfilmentProblem[] {
  // The line id in the key keeps two parts with the same trouble apart, and the merchant's name in
  // the title does so for the reader when there are several lines.
  return timersOf(order, deferrals)
    .filter(({ overdue }) => overdue)
    .map(({ line, late, severity, since, at, next_action, resolve_via }) => ({
      key: `${line.order_line_id} ${late}`,
      severity,
      title: order.lines.length > 1 ? `${late} (${line.merchant.name})` : late,
      since,
      deadline: at,
      next_action,
      resolve_via,
    }));
}

/**
 * Sorted soonest first, which priorityOf relies on when it takes the first one.
 */
export const deadlinesOf = (order: Order, deferrals: Deferrals) =>
  timersOf(order, deferrals)
    .map(({ line, due, at, overdue }) => ({
      kind: line.order_line_id,
      label: due,
      at,
      overdue,
    }))
    .sort((one, other) => one.at.localeCompare(other.at));

export function priorityOf(order: Order, deferrals: Deferrals): FulfilmentPriority {
  if (isFinished(order)) return 'RESOLVED';
  const severities = problemsOf(order, deferrals).map(({ severity }) => severity);
  // Anything overdue outranks what is only near, and one critical problem is enough for CRITICAL.
  if (severities.length) return severities.includes('CRITICAL') ? 'CRITICAL' : 'BREACHED';
  const [next] = deadlinesOf(order, deferrals);
  // Moves the deadline 10 minutes back: one due in 8 minutes has then passed and is APPROACHING,
  // one due in 15 is NORMAL.
  return next && isOver(later(next.at, -SOON)) ? 'APPROACHING' : 'NORMAL';
}

/**
 * Finds the first entry with exactly this text, so renaming a timeline event elsewhere makes its
 * time null here.
 */
const happened = ({ timeline }: Order, event: string) =>
  timeline.find((entry) => entry.event === event)?.at ?? null;

/** When somebody was reminded, if it had not happened until then. */
const remindedAt = (from: string, minutes: number, until: string | null) => {
  // Notified at 10:00 and accepted at 10:07, the 5-minute reminder gives 10:05 and the 10-minute
  // one null, as it was no longer needed.
  const at = later(from, minutes);
  return isOver(at) && (!until || until > at) ? at : null;
};

function parcelOf(order: Order, line: Line, deferrals: Deferrals): FulfilmentParcel | null {
  const { parcel } = line;
  if (!parcel) return null;
  const { fulfillment_group_id, state, state_entered_at } = parcel;
  // These events belong to the order, so all its parcels share the same pickup and delivery times.
  const pickedUpAt = happened(order, 'Picked up');
  const deliveredAt = happened(order, 'Confirmed with the delivery PIN');
  // The furthest handover decides the holder: a delivery goes before a pickup, and without either
  // the merchant still has the parcel.
  const [holder_type, evidence] = deliveredAt
    ? ['CUSTOMER', 'DELIVERY_PIN']
    : pickedUpAt
      ? ['RIDER', 'PICKUP_PIN']
      : ['MERCHANT', 'MARKED_READY'];
  const given = deferrals.get(fulfillment_group_id) ?? [];
  // The pickup clock and deadline exist only while a rider is assigned; a deferral goes before the
  // usual deadline.
  const waits = state === 'RIDER_ASSIGNED';
  const deferred_until = given.at(-1)?.new_deadline_at ?? null;
  return {
    fulfillment_group_id,
    state,
    custodian: state === 'LOST_IN_TRANSIT' ? null : { holder_type, evidence },
    pickup_pin: { state: pickedUpAt ? 'USED' : 'ACTIVE' },
    pickup_confirmed_by_pin_at: pickedUpAt,
    delivered_by_pin_at: deliveredAt,
    pickup_clock: waits
      ? {
          base_at: state_entered_at,
          reminded_5_at: remindedAt(state_entered_at, 5, null),
          reminded_10_at: remindedAt(state_entered_at, 10, null),
          deferred_until,
          closed_at: null,
        }
      : null,
    pickup_deadline_at: waits ? deferred_until || later(state_entered_at, MINUTES_TO_PICKUP) : null,
    deferrals: given,
    handovers: HANDOVER_EXCEPTIONS.filter(({ order_id }) => order_id === order.order.order_id).map(
      ({ item_id, sender, receiver, decision, note }) => ({
        handover_id: item_id,
        sender,
        receiver,
        decision,
        status: 'WAITING_FOR_STAFF',
        note,
      }),
    ),
  };
}

function partOf(order: Order, line: Line, deferrals: Deferrals): FulfilmentPart {
  const notified = happened(order, 'Merchant notified');
  const accepted_at = happened(order, 'Accepted by the merchant');
  const parcel = parcelOf(order, line, deferrals);
  // Flags belong to the order, so one merchant delay turns the estimate from 20 into 30 minutes
  // for every part.
  const wasLate = order.flags.some(({ reason }) => reason === 'MERCHANT_DELAY');
  return {
    order_line_id: line.order_line_id,
    merchant: { name: line.merchant.name },
    stage: partStage(order, line),
    acceptance: notified
      ? {
          notified_at: notified,
          grace_until: null,
          first_reminded_at: remindedAt(notified, 5, accepted_at),
          second_reminded_at: remindedAt(notified, 10, accepted_at),
          support_alerted_at: remindedAt(notified, 15, accepted_at),
        }
      : null,
    preparation: {
      accepted_at,
      estimate_minutes: wasLate ? 30 : 20,
      original_estimate_minutes: 20,
      expected_ready_at: accepted_at && later(accepted_at, 20),
      ready_at: happened(order, 'Packed'),
      revisions: wasLate ? [20, 30] : [20],
    },
    parcel,
    actions: parcel?.pickup_clock ? ['DEFER_PICKUP'] : [],
  };
}

/** The way to the customer, as far as it has begun. */
function journeyOf(
  order: Order,
): Pick<FulfilmentRecord, 'eta' | 'arrivals' | 'customer_unavailable'> {
  // Lines without a parcel become an empty list and vanish.
  const parcels = order.lines.flatMap(({ parcel }) => parcel ?? []);
  const minutes = TIMERS.IN_TRANSIT?.minutes ?? 0;
  return {
    eta: parcels.filter(isOnTheWay).map(({ fulfillment_group_id, state_entered_at }) => {
      // With a 30-minute timer, a state entered at 10:00 gives 10:30; once that has passed, the
      // revised time is 10:42.
      const expected_arrival_at = later(state_entered_at, minutes);
      const late = isOver(expected_arrival_at);
      return {
        eta_id: `eta-${fulfillment_group_id}`,
        destination_type: 'CUSTOMER',
        expected_arrival_at,
        revised_eta_at: late ? later(expected_arrival_at, 12) : null,
        delay_minutes: late ? 12 : null,
        delay_alerted_at: late ? expected_arrival_at : null,
        ended_at: null,
        ended_reason: null,
        routing_requests: late ? 2 : 1,
      };
    }),
    arrivals: parcels.flatMap(({ fulfillment_group_id }) => {
      const arrival = ARRIVALS[fulfillment_group_id];
      if (!arrival) return [];
      return {
        arrival_id: `arrival-${fulfillment_group_id}`,
        destination_type: 'MERCHANT',
        recorded_at: new Date(minutesAgo(arrival.minutesAgo)).toISOString(),
        distance_m: arrival.verified ? 18 : null,
        accuracy_m: arrival.verified ? 9 : null,
      };
    }),
    customer_unavailable: parcels
      .filter(({ state }) => state === 'DELIVERY_FAILED')
      .map(({ fulfillment_group_id, state_entered_at: failedAt }) => ({
        report_id: `unavailable-${fulfillment_group_id}`,
        started_at: later(failedAt, -12),
        call_attempts: 3,
        min_call_attempts: 3,
        notices: { at0: later(failedAt, -12), at5: later(failedAt, -7), at10: later(failedAt, -2) },
        support_alerted_at: later(failedAt, -7),
        converted_at: failedAt,
        resolved_at: null,
      })),
  };
}

function financeOf(order: Order): FulfilmentFinance {
  const { order_id, created_at } = order.order;
  // One credit waits for each flag, whatever its reason, and the storage fee shows only while the
  // order is AT_PUDO.
  return {
    app_credits: order.flags.map(({ flag_id }) => ({
      credit_id: `credit-${flag_id}`,
      reason: 'LATE_ORDER',
      amount: null,
      status: 'WAITING_FOR_DELIVERY',
    })),
    storage_fee_payments:
      stageOf(order) === 'AT_PUDO'
        ? [{ fee_payment_id: `fee-${order_id}`, amount: '2000.00', state: 'PENDING', created_at }]
        : [],
    note: 'Refunds and payouts are decided on the Finance desk.',
  };
}

/** What follows from the order itself; who looks after it and their notes are kept elsewhere. */
export const fulfilmentOf = (
  order: Order,
  deferrals: Deferrals,
): Omit<FulfilmentRecord, 'i_own_it' | 'ownership' | 'notes'> => ({
  order_number: order.order.order_number ?? null,
  stage: stageOf(order),
  paid: isPaid(order),
  finished: isFinished(order),
  exceptions: problemsOf(order, deferrals),
  deadlines: deadlinesOf(order, deferrals),
  parts: order.lines.map((line) => partOf(order, line, deferrals)),
  ...journeyOf(order),
  finance: financeOf(order),
});
