/*
 * Serves the order desk and the actions that unblock a parcel. The desk narrows the world's orders
 * by area, view and search, then by tab, and turns what remains into rows; the same small
 * predicates decide both the tabs and the flags on a row. Releasing a rider and reporting a loss
 * change the shared world directly, so the next desk or workspace request shows the result.
 */
import type { LostParcel } from '../../../../operations-app/api/orders/lostParcels';
import type { OrderDeskPage, OrderDeskRow } from '../../../../operations-app/api/orders/orders';
import type { OrderWorkspace } from '../../../../operations-app/api/orders/orderWorkspace';
import type { ReleaseReason } from '../../../../operations-app/api/vocabulary';
import { type Area, bodyOf } from '../../area';
import { deskPage } from '../../deskPage';
import { mentions } from '../../mentions';
import { refuse } from '../../refusal';
import { tabCounts } from '../../tabCounts';
import { inAreaOf, type Order, orderIn } from '../../world/orders';
import { giveParcelTo, parcelIn } from '../../world/parcels';

const PAGE_SIZE = 12;
const TIMELINE_LIMIT = 50;

/**
 * Builds a test from a list of states, so it can serve as a tab by itself or be combined with
 * others, as in EXCEPTIONS.
 */
const isIn =
  (...states: string[]) =>
  ({ order }: Order) =>
    states.includes(order.state);

const isDisputed = isIn('DISPUTED', 'HELD_FOR_INVESTIGATION');
const hasFailed = isIn('DELIVERY_FAILED');
/**
 * Returns the flags themselves rather than a yes or no, since rowOf needs their reasons and
 * EXCEPTIONS needs their number.
 */
const openFlags = ({ flags }: Order) => flags.filter(({ status }) => status === 'OPEN');
/**
 * One requested refund on one line is enough to mark the whole order.
 */
const wantsRefund = ({ lines }: Order) =>
  lines.some(({ refunds }) => refunds.some(({ status }) => status === 'REQUESTED'));

/**
 * Tabs overlap on purpose of their tests: an order in DELIVERY_FAILED counts under ALL, EXCEPTIONS
 * and DELIVERY, so the tab counts do not add up to the number of orders.
 */
const TABS: Record<string, (order: Order) => boolean> = {
  ALL: () => true,
  EXCEPTIONS: (order) =>
    hasFailed(order) || isDisputed(order) || wantsRefund(order) || openFlags(order).length > 0,
  NEW: isIn('NEW', 'MERCHANT_NOTIFIED'),
  PREPARING: isIn('MERCHANT_ACCEPTED', 'PREPARING', 'ITEM_UNAVAILABLE', 'SUBSTITUTION_OFFERED'),
  PICKUP: isIn('READY', 'READY_FOR_PICKUP', 'AWAITING_RIDER_ASSIGNMENT', 'RIDER_ASSIGNED'),
  DELIVERY: isIn('PICKED_UP', 'OUT_FOR_DELIVERY', 'DELIVERY_FAILED', 'REDELIVERY_SCHEDULED'),
  REFUNDS: wantsRefund,
  DISPUTES: isDisputed,
  DONE: isIn('CUSTOMER_COLLECTED', 'CUSTOMER_CONFIRMED', 'SETTLEMENT_ELIGIBLE', 'COMPLETE'),
  CANCELLED: isIn('MERCHANT_REJECTED', 'CUSTOMER_CANCELLED', 'CANCELLED'),
};

/**
 * One matching line is enough, so an order with both food and retail lines passes either of the
 * first two views. Orders from the POS channel are kept out of retailOnly.
 */
const VIEWS: Record<string, (order: Order) => boolean> = {
  foodOnly: ({ lines }) => lines.some(({ food_items }) => food_items?.length),
  retailOnly: ({ lines, order }) =>
    order.origin_channel !== 'POS' && lines.some(({ retail_items }) => retail_items?.length),
  posOnly: ({ order }) => order.origin_channel === 'POS',
};

/**
 * A parcel without a rider contributes an empty list, which flatMap removes, so no blank names
 * reach the row or the search.
 */
const ridersOf = ({ lines }: Order) => lines.flatMap(({ parcel }) => parcel?.rider?.name ?? []);

/**
 * The last payment in the list gives the payment state, which is undefined for an order without
 * payments.
 */
const rowOf = (order: Order): OrderDeskRow => ({
  ...order.order,
  customer: order.customer.display_name,
  business_buyer: order.customer.business_buyer,
  merchants: order.lines.map(({ merchant }) => merchant.name),
  riders: ridersOf(order),
  city: order.customer.city,
  payment_state: order.payments.at(-1)?.state,
  flags: {
    delivery_failed: hasFailed(order),
    open_flags: openFlags(order).map(({ reason, created_at }) => ({ reason, since: created_at })),
    refund_requested: wantsRefund(order),
    disputed: isDisputed(order),
  },
});

/**
 * Takes the search text first and returns a test for one order, so it fits straight into the
 * filter chain.
 */
const matches = (search: string) => (order: Order) =>
  mentions(
    search,
    order.order.order_number ?? '',
    order.order.order_id,
    order.customer.display_name,
    ...order.lines.map(({ merchant }) => merchant.name),
    ...ridersOf(order),
  );

/** Orders as the staff see and unblock them. */
export const orders: Area = (app, world) => {
  app.get('/operations/order-desk', (c) => {
    const { tab = 'ALL', sort, page = '1', q = '', ...flags } = c.req.query();
    // Views do not combine: the first key of VIEWS set to "true" wins, so foodOnly beats posOnly
    // when both are sent. With none set, all orders pass.
    const view = Object.keys(VIEWS).find((flag) => flags[flag] === 'true') ?? '';
    const found = world.orders
      .filter(inAreaOf(c.var.person))
      .filter(VIEWS[view] ?? (() => true))
      .filter(matches(q));
    // The tab is applied to a separate list because the counts below need the orders from before
    // this step; otherwise choosing a tab would change the numbers on the others.
    const shown = found.filter(TABS[tab] ?? (() => true)).map(rowOf);
    shown.sort((one, other) => other.created_at.localeCompare(one.created_at));
    if (sort === 'oldest') shown.reverse();
    return c.json<OrderDeskPage>({
      ...deskPage(shown, page, PAGE_SIZE),
      tabs: tabCounts(TABS, found),
    });
  });

  app.get('/operations/orders/:id/workspace', (c) =>
    c.json<OrderWorkspace>({
      ...orderIn(world, c.req.param('id')),
      generated_at: new Date().toISOString(),
      timeline_capped_at: TIMELINE_LIMIT,
    }),
  );

  app.get('/operations/rider-releases', (c) => c.json(world.riderReleases.counts()));

  app.post('/operations/fulfillment-groups/:id/release-rider', async (c) => {
    const { reasonCode, note } = await bodyOf<{ reasonCode: ReleaseReason; note: string }>(c);
    const found = parcelIn(world, c.req.param('id'));
    // The code OTHER says nothing by itself, so it needs a note, and one made of spaces does not
    // count.
    if (!reasonCode || (reasonCode === 'OTHER' && !note?.trim())) return refuse(400, 'Say why.');
    if (found.parcel.state !== 'RIDER_ASSIGNED') {
      return refuse(409, 'The parcel has been picked up already.');
    }
    // The release is noted while the parcel still names its rider; afterwards giveParcelTo is
    // handed null in the rider's place. The event text also reads the name before that call runs.
    if (found.parcel.rider) {
      const { id: riderId } = found.parcel.rider;
      world.riderReleases.note({ riderId, actor: 'OPERATOR', reason: reasonCode });
    }
    giveParcelTo(null, found, {
      event: `${found.parcel.rider?.name} released`,
      actor: c.var.person.name,
      detail: note || reasonCode,
    });
    return c.json({});
  });

  app.post('/operations/order-lines/:id/lost-in-transit', async (c) => {
    const { reason } = await bodyOf<{ reason: string }>(c);
    if (!reason) return refuse(400, 'Say where and when it was lost.');
    for (const { lines, timeline } of world.orders) {
      const line = lines.find(({ order_line_id }) => order_line_id === c.req.param('id'));
      // A matching line without a parcel is passed over like a line that does not match, so the
      // search ends in the 404 below.
      if (!line?.parcel) continue;
      line.parcel.state = 'LOST_IN_TRANSIT';
      const at = new Date().toISOString();
      // The event goes to the front, which keeps the latest one first, as the countdown of
      // sequence numbers in the tracking view expects.
      timeline.unshift({ at, event: 'Lost in transit', actor: c.var.person.name, detail: reason });
      return c.json<LostParcel>({
        merchant_paid: `${line.line_subtotal}.00`,
        note: 'The customer gets the money back.',
      });
    }
    return refuse(404, 'This parcel does not exist.');
  });
};
