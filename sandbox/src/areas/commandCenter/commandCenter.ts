import type {
  AttentionItem,
  CommandCenterSnapshot,
  OpsSearchResult,
} from '../../../../operations-app/api/commandCenter/commandCenter';
import { DAY_MS } from '../../ago';
import type { Area } from '../../area';
import { TROUBLES } from '../../data/dispatch';
import { CUSTOMERS, DELIVERY_PARTNERS, MERCHANTS } from '../../data/marketplace';
import { CITIES, type CityId } from '../../data/places';
import { mentions } from '../../mentions';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { troublesOf } from '../../world/deliveryTroubles';
import { agentIdOf, fleetIn, isOnTheWay } from '../../world/fleet';
import { inAreaOf, type Order } from '../../world/orders';
import { allParcels, type OrderParcel } from '../../world/parcels';
import type { Person } from '../../world/people';
import type { World } from '../../world/world';

const MOST_ITEMS = 10;

const named = ({ order }: Order) => order.order_number ?? order.order_id;

/** What is wrong with deliveries, as this list calls it. */
const troubleItems = (delivery: OrderParcel): AttentionItem[] =>
  troublesOf(delivery).map((code) => ({
    kind: code === 'LOCATION_NOT_CURRENT' ? 'RIDER_LOCATION_NOT_CURRENT' : code,
    refId: delivery.parcel.fulfillment_group_id,
    label: `${TROUBLES[code].title}: ${delivery.line.merchant.name}`,
    orderId: delivery.order.order.order_id,
    agentId:
      code === 'LOCATION_NOT_CURRENT' && delivery.parcel.rider
        ? agentIdOf(delivery.parcel.rider.id)
        : null,
    module: 'DISPATCH',
    since: delivery.parcel.state_entered_at,
  }));

const isDisputed = ({ order }: Order) =>
  ['DISPUTED', 'HELD_FOR_INVESTIGATION'].includes(order.state);
const disputeItem = (order: Order): AttentionItem => ({
  kind: 'DISPUTE',
  refId: `dispute-${order.order.order_id}`,
  label: `Complaint about order ${named(order)}`,
  orderId: order.order.order_id,
  agentId: null,
  module: 'DISPUTES',
  since: order.order.state_entered_at,
});

const openRefunds = ({ lines }: Order) =>
  lines.flatMap(({ refunds }) => refunds.filter(({ status }) => status === 'REQUESTED'));
const refundItems = (order: Order): AttentionItem[] =>
  openRefunds(order).map(({ refund_id, created_at }) => ({
    kind: 'REFUND_REQUEST',
    refId: refund_id,
    label: `Refund waits for a decision: order ${named(order)}`,
    orderId: order.order.order_id,
    agentId: null,
    module: 'FINANCE',
    since: created_at,
  }));

const openFlags = ({ flags }: Order) => flags.filter(({ status }) => status === 'OPEN');
const isPaidTwice = ({ payments }: Order) =>
  payments.filter(({ state }) => state === 'PAID').length > 1;

function snapshotFor(person: Person, world: World): CommandCenterSnapshot {
  const isHere = inAreaOf(person);
  const orders = world.orders.filter(isHere);
  const deliveries = allParcels(world).filter(({ order }) => isHere(order));
  const onShift = fleetIn(world).filter(
    ({ city, isOnShift }) => isOnShift && isHere({ cityId: city }),
  );
  const holds = (module: AttentionItem['module']) => person.profile.modules?.includes(module);
  const capped = (count: number) => Math.min(count, MOST_ITEMS);
  const having = (state: string) =>
    deliveries.filter(({ parcel }) => parcel.state === state).length;
  return {
    counts: {
      orders_today: orders.filter(({ order }) => Date.now() - Date.parse(order.created_at) < DAY_MS)
        .length,
      active_deliveries: deliveries.filter(({ parcel }) => isOnTheWay(parcel)).length,
      awaiting_dispatch: having('AWAITING_RIDER_ASSIGNMENT'),
      failed_deliveries: capped(having('DELIVERY_FAILED')),
      disputes: capped(orders.filter(isDisputed).length),
      refund_requests: capped(orders.flatMap(openRefunds).length),
      open_risk_flags: holds('RISK') ? 1 : null,
      open_support_escalations: world.supportCases.filter(
        (one) => isHere(one) && one.status !== 'RESOLVED',
      ).length,
      riders_online: onShift.length,
      open_operations_flags: orders.flatMap(openFlags).length,
    },
    capped_at: MOST_ITEMS,
    finance: holds('FINANCE')
      ? {
          unreconciled_payments: orders.filter(isPaidTwice).length,
          settlement_exceptions: 0,
          refund_payout_exceptions: 0,
        }
      : null,
    attention: [
      ...deliveries.flatMap(troubleItems).slice(0, MOST_ITEMS),
      ...orders.filter(isDisputed).map(disputeItem).slice(0, MOST_ITEMS),
      ...(holds('FINANCE') ? orders.flatMap(refundItems).slice(0, MOST_ITEMS) : []),
    ],
    generated_at: new Date().toISOString(),
  };
}

/** All that can be searched for, in the worker's area. */
function findable(person: Person, world: World): OpsSearchResult[] {
  const isHere = inAreaOf(person);
  const people = (type: string, all: Record<string, { name: string; city: CityId }>) =>
    Object.entries(all)
      .filter(([, { city }]) => isHere({ cityId: city }))
      .map(([id, { name, city }]) => ({ type, id, title: name, subtitle: CITIES[city].name }));
  const orders = world.orders.filter(isHere).map((order) => ({
    type: 'ORDER',
    id: order.order.order_id,
    title: `Order ${named(order)}`,
    subtitle: [
      order.customer.display_name,
      ...order.lines.map(({ merchant }) => merchant.name),
    ].join(' · '),
  }));
  return [
    ...orders,
    ...people('CUSTOMER', CUSTOMERS),
    ...people('MERCHANT', MERCHANTS),
    ...people('DELIVERY_PARTNER', DELIVERY_PARTNERS),
  ];
}

/** What the managers watch: figures, what needs attention, and a search over everything. */
export const commandCenter: Area = (app, world) => {
  app.get('/operations/command-center', (c) => {
    moduleHoldersOnly(c.var.person, 'COMMAND_CENTER');
    return c.json(snapshotFor(c.var.person, world));
  });

  app.get('/operations/search', (c) => {
    const query = c.req.query('q') ?? '';
    const results = findable(c.var.person, world).filter(({ title, subtitle }) =>
      mentions(query, `${title} ${subtitle}`),
    );
    return c.json({ query, results: results.slice(0, 2 * MOST_ITEMS) });
  });
};
