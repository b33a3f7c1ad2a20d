/*
 * Serves the pickups held up at a merchant and carries out what staff decide about them, one at a
 * time or in bulk. Each delay points at a live order in the world, and the answer is worked out
 * anew for each request, so a change of the parcel shows at once. Both ways of deciding end in
 * carryOut, which first checks, then changes the order, then marks the delay as resolved. It
 * counts on refuse to throw, since nothing returns after a failed check.
 */
import type {
  BulkDelayResult,
  MerchantDelay,
  MerchantDelayDecision,
  MerchantDelayPickup,
} from '../../../../operations-app/api/risk/merchantDelays';
import { timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { refuse } from '../../refusal';
import { type Order, orderIn } from '../../world/orders';
import { giveParcelTo, type OrderParcel } from '../../world/parcels';
import type { Person } from '../../world/people';
import type { World } from '../../world/world';

interface Delay {
  id: string;
  order: Order;
  /** What the merchant has said; nobody waits where it is left out. */
  reported?: Partial<MerchantDelayPickup>;
  /**
   * Left out where no delivery partner has arrived; the pickup then has no arrival time or
   * deadline, and nobody counts as waiting.
   */
  arrivedMinutesAgo?: number;
  /**
   * Set by a decision. It is laid over the open answer, and its presence blocks a second decision.
   */
  resolved?: Partial<MerchantDelay>;
}

/**
 * The times in here are fixed when the area is set up. A negative number lies ahead: timeAgo(-12)
 * is twelve minutes from then.
 */
const delaysIn = (world: World): Delay[] => [
  {
    id: 'delay-1002',
    order: orderIn(world, 'order-00001002'),
    arrivedMinutesAgo: 9,
    reported: {
      rider_arrived_distance_m: 14,
      merchant_delay_estimated_ready_at: timeAgo(-12),
      merchant_delay_reported_at: timeAgo(6),
      merchant_delay_reported_by_user_id: 'user-41',
      merchant_delay_note: 'The oven was cold.',
    },
  },
  {
    id: 'delay-1042',
    order: orderIn(world, 'order-00001042'),
    arrivedMinutesAgo: 24,
    reported: {
      pickup_deadline_extended_at: timeAgo(10),
      pickup_deadline_extended_by_operator_id: 'fulfilment-officer',
    },
  },
  {
    id: 'delay-1010',
    order: orderIn(world, 'order-00001010'),
    arrivedMinutesAgo: 5,
    reported: { rider_arrived_distance_m: 32, merchant_ready_at: timeAgo(1) },
  },
  { id: 'delay-1001', order: orderIn(world, 'order-00001001') },
];

/** The parcel that a delivery partner still waits for. */
const waitingFor = ({ order, arrivedMinutesAgo }: Delay): OrderParcel | undefined => {
  const line = order.lines[0];
  const parcel = line?.parcel;
  // Once the parcel leaves RIDER_ASSIGNED, nobody waits any more, even though the arrival is still
  // on record.
  const waits = arrivedMinutesAgo !== undefined && parcel?.state === 'RIDER_ASSIGNED';
  return line && parcel && waits ? { order, line, parcel } : undefined;
};

/**
 * The deadline is 15 minutes after the arrival. Arrived 9 minutes ago gives timeAgo(-6), six
 * minutes ahead; arrived 24 minutes ago gives timeAgo(9), nine minutes past. What was reported is
 * spread last and so wins over the worked-out values.
 */
function pickupOf({ order, arrivedMinutesAgo, reported }: Delay): MerchantDelay['group'] {
  const line = order.lines[0];
  if (!line) return null;
  const { merchant, line_state, parcel } = line;
  return {
    merchant_id: merchant.id,
    merchant_name: merchant.name,
    line_state,
    rider_id: parcel?.rider?.id,
    ...(arrivedMinutesAgo !== undefined && {
      rider_arrived_at: timeAgo(arrivedMinutesAgo),
      pickup_deadline_at: timeAgo(arrivedMinutesAgo - 15),
    }),
    ...reported,
  };
}

const answerOf = (delay: Delay): MerchantDelay => ({
  flag_id: delay.id,
  order_id: delay.order.order.order_id,
  status: 'OPEN',
  waiting: waitingFor(delay) !== undefined,
  group: pickupOf(delay),
  ...delay.resolved,
});

/**
 * Asks for a refund of the line's subtotal and drops its parcel. The line is marked before the
 * check over all lines, so cancelling the last live line cancels the whole order too.
 */
function cancelLine({ order, line }: OrderParcel, refundId: string, note = '') {
  const at = new Date().toISOString();
  line.line_state = 'CANCELLED';
  line.parcel = null;
  line.refunds.push({
    refund_id: refundId,
    amount: line.line_subtotal,
    status: 'REQUESTED',
    reason_code: 'MERCHANT_DELAY',
    created_at: at,
  });
  if (order.lines.every(({ line_state }) => line_state === 'CANCELLED')) {
    Object.assign(order.order, { state: 'CANCELLED', state_entered_at: at });
  }
  order.timeline.unshift({ at, event: 'Line cancelled', actor: 'Operations', detail: note });
}

function carryOut(delay: Delay, decision: MerchantDelayDecision, by: Person): void {
  if (delay.resolved) refuse(409, 'Somebody has decided this delay already.');
  if (decision.reason.length < 10) refuse(400, 'Say why.');
  const waiting = waitingFor(delay);
  // CLOSE is for pickups where nobody waits, and the other outcomes need somebody waiting. For
  // delay-1001, which has no arrival, CLOSE passes and CANCEL_LINE gets a 409. The checks come
  // before the first change, so a refusal leaves the order as it was.
  if (decision.outcome === 'CLOSE' ? waiting : !waiting) {
    refuse(409, 'This pickup has changed. Look at it again before you decide.');
  }
  // Named after the delay, as in refund-delay-1002, so that the refund on the line and the
  // resolution carry the same id.
  const refundId = `refund-${delay.id}`;
  if (waiting && decision.outcome === 'RELEASE_AND_REDISPATCH') {
    giveParcelTo(null, waiting, {
      event: 'Offered again',
      actor: by.name,
      detail: decision.reason,
    });
  }
  if (waiting && decision.outcome === 'CANCEL_LINE') {
    cancelLine(waiting, refundId, decision.refund_note);
  }
  for (const flag of delay.order.flags) {
    if (flag.reason === 'MERCHANT_DELAY') flag.status = 'RESOLVED';
  }
  delay.resolved = {
    status: 'RESOLVED',
    resolution: decision.outcome,
    cleared_at: new Date().toISOString(),
    cleared_by_operator_id: by.id,
    clear_reason: decision.reason,
    resolution_detail: decision.outcome === 'CANCEL_LINE' ? { refund_request_id: refundId } : null,
  };
}

/** Pickups that are held up at a merchant. */
export const merchantDelays: Area = (app, world) => {
  const delays = delaysIn(world);
  const delayOf = (id: string) =>
    delays.find((one) => one.id === id) ?? refuse(404, 'This delay does not exist.');

  // Answers are built before the filter, because the status exists only there and not on the delay
  // itself.
  app.get('/operations/merchant-delays', (c) =>
    c.json(delays.map(answerOf).filter(({ status }) => status === c.req.query('status'))),
  );

  app.post('/operations/merchant-delays/bulk-resolve', async (c) => {
    const { flag_ids = [], ...decision } = await bodyOf<
      MerchantDelayDecision & { flag_ids: string[] }
    >(c);
    // Decisions run one after another, and a refused one becomes a failed entry without stopping
    // the rest. An id sent twice succeeds at most once: the second try finds the delay resolved.
    const results = flag_ids.map((flag_id) => {
      try {
        carryOut(delayOf(flag_id), decision as MerchantDelayDecision, c.var.person);
        return { flag_id, ok: true };
      } catch (error) {
        return { flag_id, ok: false, error: error instanceof Error ? error.message : 'Failed' };
      }
    });
    return c.json<BulkDelayResult>({ results });
  });

  app.post('/operations/merchant-delays/:id/resolve', async (c) => {
    const decision = await bodyOf<MerchantDelayDecision>(c);
    carryOut(delayOf(c.req.param('id')), decision as MerchantDelayDecision, c.var.person);
    return c.json({});
  });
};
