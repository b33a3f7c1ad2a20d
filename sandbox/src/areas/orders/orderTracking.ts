/*
 * Derives three views of one order from its record in the world: its payment attempts with warning
 * flags, its parcels with their timeline, and the calls made to its customer. Each handler looks
 * the order up by id and computes its answer on the spot, storing nothing. Lateness and waiting
 * times therefore move with the clock, and the calls follow from the order's current state.
 */
import type {
  ContactAttempts,
  OrderPayments,
  OrderTracking,
} from '../../../../operations-app/api/orders/orderTracking';
import { minutesSince } from '../../ago';
import type { Area } from '../../area';
import { inWords, orderIn } from '../../world/orders';

/** An order's payment attempts, its parcels on their way, and the calls to its customer. */
export const orderTracking: Area = (app, world) => {
  app.get('/operations/orders/:id/payments', (c) => {
    const { payments, lines } = orderIn(world, c.req.param('id'));
    // These two lists feed the flags below; attempts in other states, such as FAILED, appear only
    // in the attempts list.
    const paid = payments.filter(({ state }) => state === 'PAID');
    const waiting = payments.filter(({ state }) => state === 'PROVIDER_REQUEST_SENT');
    // Subtotals are converted before adding, because adding text would join it: "30000" and
    // "12000" must give 42000.
    const total = lines.reduce((sum, { line_subtotal }) => sum + Number(line_subtotal), 0);
    return c.json<OrderPayments>({
      order_total: String(total),
      flags: {
        more_than_one_paid_attempt: paid.length > 1,
        paid_amount_differs_from_total: paid.some(({ amount }) => Number(amount) !== total),
        open_attempts: waiting.length,
        oldest_open_minutes: Math.max(
          0,
          ...waiting.map(({ created_at }) => minutesSince(created_at)),
        ),
      },
      attempts: payments.map(({ payment_intent_id, provider, state, ...payment }) => ({
        ...payment,
        attempt_id: payment_intent_id,
        state,
        provider: provider === 'CASH' ? null : provider,
        paying_number: provider === 'CASH' ? null : '+256 701 ••• 417',
        paid_by_someone_else: false,
        failure: state === 'FAILED' ? { code: 'INSUFFICIENT_FUNDS' } : null,
        provider_reason: state === 'FAILED' ? 'Balance too low' : null,
      })),
      payment_requests: [],
    });
  });

  app.get('/operations/orders/:id/tracking', (c) => {
    const { lines, timeline } = orderIn(world, c.req.param('id'));
    // A line without a parcel yields an empty list, which flatMap drops. A parcel is late once
    // more than 25 minutes have passed in its present state. Sequence numbers count down, so three
    // events get 3, 2, 1 and the first entry has the highest.
    return c.json<OrderTracking>({
      parcels: lines.flatMap(({ parcel, merchant }) =>
        parcel
          ? {
              parcel_id: parcel.fulfillment_group_id,
              merchant: merchant.name,
              label: inWords(parcel.state),
              service: 'Standard',
              late: minutesSince(parcel.state_entered_at) > 25,
              live_location: {
                available: parcel.rider?.location_state === 'CURRENT',
                position_age_seconds: parcel.rider?.location_updated_at
                  ? minutesSince(parcel.rider.location_updated_at) * 60
                  : null,
              },
            }
          : [],
      ),
      timeline: timeline.map(({ at, event, actor }, index) => ({
        sequence: timeline.length - index,
        at,
        label: event,
        source: actor ?? 'Vemora',
      })),
    });
  });

  app.get('/operations/orders/:id/contact-attempts', (c) => {
    const { order } = orderIn(world, c.req.param('id'));
    // Two missed calls are reported for these states and none for others. Their ids end in -0 and
    // -1, and both take the time the order entered its state.
    const missed = order.state === 'DELIVERY_FAILED' || order.state === 'REDELIVERY_SCHEDULED';
    const calls = missed ? ['The phone was off.', 'Nobody at the gate.'] : [];
    return c.json<ContactAttempts>({
      unreachable: calls.length,
      failed: 0,
      attempts: calls.map((note, index) => ({
        session_id: `${order.order_id}-${index}`,
        opened_at: order.state_entered_at,
        channel: 'CALL',
        outcome: 'UNREACHABLE',
        note,
      })),
    });
  });
};
