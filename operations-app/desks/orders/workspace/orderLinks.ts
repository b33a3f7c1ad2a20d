import type { OrderWorkspace, Parcel } from '../../../api/orders/orderWorkspace';
import type { OperationsModule } from '../../../api/vocabulary';
import type { AppStackParams, RouteName } from '../../../desk-kit/appStackParams';
import { MERCHANT_DELAY } from '../shared/orderWords';

/** What decides which desks can act on an order. */
interface Facts {
  orderId: string;
  /** Of the first line that has one. */
  parcel?: Parcel;
  isFood: boolean;
  isDisputed: boolean;
  refundRequested: boolean;
  merchantDelayed: boolean;
}

interface Destination {
  screen: RouteName;
  params?: object;
}

const to = <Name extends RouteName>(screen: Name, params?: AppStackParams[Name]): Destination => ({
  screen,
  params,
});

interface OrderLink {
  label: string | ((order: Facts) => string);
  /** Only workers who hold it see the link. */
  module?: OperationsModule;
  shownFor?: (order: Facts) => boolean;
  leadsTo: (order: Facts) => Destination;
}

const hasParcel = ({ parcel }: Facts) => parcel !== undefined;

const ORDER_LINKS: OrderLink[] = [
  { label: 'Open full order', leadsTo: ({ orderId }) => to('OrderDetail', { orderId }) },
  {
    label: 'View on map',
    module: 'DISPATCH',
    shownFor: hasParcel,
    leadsTo: ({ orderId }) => to('LiveMap', { focusOrderId: orderId }),
  },
  {
    label: 'Logistics',
    module: 'DISPATCH',
    shownFor: hasParcel,
    leadsTo: ({ parcel }) => to('Logistics', { groupId: parcel?.fulfillment_group_id }),
  },
  {
    label: 'Review refund',
    module: 'FINANCE',
    shownFor: ({ refundRequested }) => refundRequested,
    leadsTo: () => to('Refunds'),
  },
  {
    label: 'Payments',
    module: 'FINANCE',
    leadsTo: ({ orderId }) => to('Finance', { tab: 'payments', orderId }),
  },
  {
    label: 'Ledger',
    module: 'FINANCE',
    leadsTo: ({ orderId }) => to('Finance', { tab: 'ledger', orderId }),
  },
  {
    label: 'Food complaints',
    module: 'DISPUTES',
    shownFor: ({ isFood }) => isFood,
    leadsTo: ({ orderId }) => to('MarketplaceTrust', { foodOrderId: orderId }),
  },
  {
    label: ({ isFood }) => (isFood ? 'Review food complaint' : 'Open dispute case'),
    module: 'DISPUTES',
    shownFor: ({ isDisputed }) => isDisputed,
    leadsTo: ({ orderId }) => to('Disputes', { orderId }),
  },
  {
    label: ({ isFood }) => (isFood ? 'Help with delayed food' : 'Resolve merchant delay'),
    module: 'DISPATCH',
    shownFor: ({ merchantDelayed }) => merchantDelayed,
    leadsTo: () => to('RiskFlags'),
  },
];

export const isFoodOrder = ({ lines }: OrderWorkspace): boolean =>
  lines.some(({ food_items }) => food_items?.length);

export const refundRequested = ({ lines }: OrderWorkspace): boolean =>
  lines.some(({ refunds }) => refunds.some(({ status }) => status === 'REQUESTED'));

export const openFlags = ({ flags }: OrderWorkspace) =>
  flags.filter(({ status }) => status === 'OPEN');

const factsOf = (workspace: OrderWorkspace): Facts => ({
  orderId: workspace.order.order_id,
  parcel: workspace.lines.find(({ parcel }) => parcel)?.parcel ?? undefined,
  isFood: isFoodOrder(workspace),
  isDisputed: ['DISPUTED', 'HELD_FOR_INVESTIGATION'].includes(workspace.order.state),
  refundRequested: refundRequested(workspace),
  merchantDelayed: openFlags(workspace).some(({ reason }) => reason === MERCHANT_DELAY),
});

/** The ways from an order to the desks that can act on it, as far as the worker may go them. */
export function orderLinks(
  workspace: OrderWorkspace,
  modules: ReadonlySet<OperationsModule>,
): (Destination & { label: string })[] {
  const order = factsOf(workspace);
  return ORDER_LINKS.filter(
    ({ module, shownFor }) => (!module || modules.has(module)) && (!shownFor || shownFor(order)),
  ).map(({ label, leadsTo }) => ({
    label: typeof label === 'function' ? label(order) : label,
    ...leadsTo(order),
  }));
}
